import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { ACCOUNTING_CHARITY_EXAMPLES } from '../examples/charity'

export const ACCOUNTING_CHARITY = defineIntents('accounting', ACCOUNTING_CHARITY_EXAMPLES, {
  'accounting.donations.received': {
    category: 'receivable',
    kind: 'query_list',
    permission: 'accounting.receipts.read',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.donations.receipts': {
    category: 'receivable',
    kind: 'query_list',
    permission: 'accounting.receipts.read',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.donors.top': {
    category: 'receivable',
    kind: 'query_list',
    permission: 'accounting.receipts.read',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.donors.lapsed': {
    category: 'receivable',
    kind: 'query_list',
    permission: 'accounting.receipts.read',
  },
  'accounting.funds.standing': {
    category: 'reporting',
    kind: 'query_list',
    permission: 'accounting.reports.read',
    alsoRequires: ['accounting.accounts.read'],
  },
})
