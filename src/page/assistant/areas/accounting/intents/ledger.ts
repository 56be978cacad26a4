import { defineIntents } from '../../../model/define-intents'
import { AMOUNT_SLOT } from '../../../model/slots'
import { ACCOUNTING_LEDGER_EXAMPLES } from '../examples/ledger'

export const ACCOUNTING_LEDGER = defineIntents('accounting', ACCOUNTING_LEDGER_EXAMPLES, {
  'accounting.journal.post': {
    category: 'ledger',
    kind: 'action',
    permission: 'accounting.journal.create',
    risk: 'sensitive',
    navKey: 'journal-entries',
    requiredSlots: [AMOUNT_SLOT],
  },
  'accounting.accounts.create': {
    category: 'ledger',
    kind: 'action',
    permission: 'accounting.accounts.create',
    risk: 'sensitive',
    navKey: 'chart-of-accounts',
  },
  'accounting.chart.cleanup': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.accounts.read',
    navKey: 'chart-of-accounts',
  },
  'accounting.recurring.due': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.journal.read',
    navKey: 'journal-entries',
  },
  'accounting.recurring.schedule': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.journal.read',
    navKey: 'journal-entries',
  },
  'accounting.entries.prepared': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.journal.read',
    navKey: 'journal-entries',
  },
  'accounting.locks.status': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.periods.read',
    navKey: 'periods',
  },
  'accounting.periods.checklist': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.periods.read',
    navKey: 'periods',
  },
  'accounting.payroll.remap': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.postingMap.read',
    navKey: 'chart-of-accounts',
  },
  'accounting.payroll.split': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.accounts.read',
    navKey: 'chart-of-accounts',
  },
})
