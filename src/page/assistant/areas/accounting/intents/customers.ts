import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { ACCOUNTING_CUSTOMERS_EXAMPLES } from '../examples/customers'

export const ACCOUNTING_CUSTOMERS = defineIntents('accounting', ACCOUNTING_CUSTOMERS_EXAMPLES, {
  'accounting.customers.search': {
    category: 'receivable',
    kind: 'query_search',
    permission: 'accounting.customers.read',
    navKey: 'customers',
    requiredSlots: [QUERY_SLOT],
  },
  'accounting.customers.create': {
    category: 'receivable',
    kind: 'action',
    permission: 'accounting.customers.create',
    risk: 'sensitive',
    navKey: 'customers',
  },
  'accounting.receivables.overdue': {
    category: 'receivable',
    kind: 'summarize',
    permission: 'accounting.ageing.read',
    navKey: 'invoices',
  },
  'accounting.latefees.ready': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
  },
  'accounting.reminders.ready': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
  },
  'accounting.renewals.remind': {
    category: 'receivable',
    kind: 'action',
    permission: 'accounting.invoices.create',
    risk: 'sensitive',
    navKey: 'recurring-contracts',
    optionalSlots: [QUERY_SLOT],
  },
  'accounting.renewals.upcoming': {
    category: 'receivable',
    kind: 'query_list',
    permission: 'accounting.recurring-contracts.read',
    navKey: 'recurring-contracts',
    answerTemplateKey: 'ai.answer.accounting.renewals.upcomingAnswered',
  },
  'accounting.revenue.deferred': {
    category: 'finance',
    kind: 'query_list',
    permission: 'accounting.journal.read',
    navKey: 'invoices',
  },
})
