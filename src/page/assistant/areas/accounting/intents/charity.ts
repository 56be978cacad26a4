/*
 * Declares the accounting questions about gifts, donors and funds, keyed by intent id. Each entry
 * ties a kind and a category to the permission it needs and to a description that sets its scope
 * and default period. The ids are the same ones that the answer and tool tests run. The map is
 * spread into ACCOUNTING along with the other accounting maps.
 */
import { defineIntents } from '../../../model/define-intents'
import { PERIOD_SLOT } from '../../../model/slots'
import { ACCOUNTING_CHARITY_EXAMPLES } from '../examples/charity'

/**
 * Nothing here is an action, so no entry sets a risk. Received, receipts and top donors accept a
 * period; lapsed donors and fund standing do not. Fund standing is the one entry with two
 * permissions, accounts.read on top of reports.read.
 */
export const ACCOUNTING_CHARITY = defineIntents('accounting', ACCOUNTING_CHARITY_EXAMPLES, {
  'accounting.donations.received': {
    category: 'receivable',
    kind: 'query_list',
    description:
      'Donations received in a period (this month unless another is named): the total per currency and each gift with donor, date, amount and fund. Use it to find whom to thank for recent gifts. Read only.',
    permission: 'accounting.receipts.read',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.donations.receipts': {
    category: 'receivable',
    kind: 'query_list',
    description:
      'Gift receipts issued in a period (this month unless another is named): how many per currency, and the gifts receipted. Read only.',
    permission: 'accounting.receipts.read',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.donors.top': {
    category: 'receivable',
    kind: 'query_list',
    description:
      'Donors ranked by what they gave in a period (this year unless another is named), per currency; amounts are never added across currencies. Read only.',
    permission: 'accounting.receipts.read',
    optionalSlots: [PERIOD_SLOT],
  },
  'accounting.donors.lapsed': {
    category: 'receivable',
    kind: 'query_list',
    description:
      'Donors who have not given for a long time, oldest first, with the date and amount of their last gift: whom to call back. Not for thanking recent givers. Read only.',
    permission: 'accounting.receipts.read',
  },
  'accounting.funds.standing': {
    category: 'reporting',
    kind: 'query_list',
    description:
      'Each fund: restricted or not, its balance in its own currency, and the donor budget against what was spent. There is no register of grants or pledges, so use this for questions about grants. Read only.',
    permission: 'accounting.reports.read',
    alsoRequires: ['accounting.accounts.read'],
  },
})
