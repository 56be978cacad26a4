import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { ACCOUNTING_PAYABLES_EXAMPLES } from '../examples/payables'

export const ACCOUNTING_PAYABLES = defineIntents('accounting', ACCOUNTING_PAYABLES_EXAMPLES, {
  'accounting.bills.review': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.bills.read',
    navKey: 'bills',
  },
  'accounting.bills.create': {
    category: 'payable',
    kind: 'action',
    permission: 'accounting.bills.create',
    risk: 'sensitive',
    navKey: 'bills',
  },
  'accounting.payables.overdue': {
    category: 'finance',
    kind: 'summarize',
    permission: 'accounting.ageing.read',
    navKey: 'bills',
  },
  'accounting.payables.batch': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.bills.read',
    navKey: 'payments',
  },
  'accounting.vendors.search': {
    category: 'finance',
    kind: 'query_search',
    permission: 'accounting.vendors.read',
    navKey: 'vendors',
    requiredSlots: [QUERY_SLOT],
  },
  'accounting.vendors.create': {
    category: 'payable',
    kind: 'action',
    permission: 'accounting.vendors.create',
    risk: 'sensitive',
    navKey: 'vendors',
  },
  'accounting.expenses.create': {
    category: 'payable',
    kind: 'action',
    permission: 'accounting.expenses.create',
    risk: 'sensitive',
    navKey: 'expenses',
  },
  'accounting.expenseReceipts.held': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.expenses.read',
    navKey: 'expenses',
  },
  'accounting.mileage.open': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.expenses.read',
    navKey: 'expenses',
  },
  'accounting.workflows.fired': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.workflows.read',
    navKey: 'bills',
  },
})
