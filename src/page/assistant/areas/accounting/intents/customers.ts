/*
 * Declares what can be asked or done about customers: finding and adding them, arrears, late fees,
 * reminders, contract renewals and deferred revenue. Entries that only look things up use a query
 * or summarize kind, while the two that write use 'action' with the 'sensitive' risk. The
 * descriptions mark the same border in words, saying where a person must still charge or send. The
 * map joins the other accounting maps in ACCOUNTING.
 */
import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { ACCOUNTING_CUSTOMERS_EXAMPLES } from '../examples/customers'

/**
 * A renewal reminder needs invoices.create, not a read or send permission, because it may first
 * raise the missing invoice. The search cannot do without QUERY_SLOT, whereas the reminder takes
 * it as optional. Permission and navKey are set apart from each other: overdue receivables need
 * ageing.read but point to 'invoices'. The 30 days for upcoming renewals stand only in the
 * description here, so the wording must follow if that window changes.
 */
export const ACCOUNTING_CUSTOMERS = defineIntents('accounting', ACCOUNTING_CUSTOMERS_EXAMPLES, {
  'accounting.customers.search': {
    category: 'receivable',
    kind: 'query_search',
    description: 'Find a customer by name and give the customer\'s balance. Trigger on "find customer", "balance of".',
    permission: 'accounting.customers.read',
    navKey: 'customers',
    requiredSlots: [QUERY_SLOT],
  },
  'accounting.customers.create': {
    category: 'receivable',
    kind: 'action',
    description:
      'Add customers to the books, one or many (name, e-mail, phone, tax number), on a card that is saved when approved. Trigger on "add a customer".',
    permission: 'accounting.customers.create',
    risk: 'sensitive',
    navKey: 'customers',
  },
  'accounting.receivables.overdue': {
    category: 'receivable',
    kind: 'summarize',
    description:
      'Customers in arrears: each overdue invoice with its amount and days late. Trigger on "overdue invoices", "who is late paying", "arrears", "aged debtors".',
    permission: 'accounting.ageing.read',
    navKey: 'invoices',
  },
  'accounting.latefees.ready': {
    category: 'finance',
    kind: 'query_list',
    description: "Late fees worked out from the company's setting. Reads only: a person charges them.",
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
  },
  'accounting.reminders.ready': {
    category: 'finance',
    kind: 'query_list',
    description: "Invoice reminders prepared by the company's rules. Reads only: a person sends them.",
    permission: 'accounting.invoices.read',
    navKey: 'invoices',
  },
  'accounting.renewals.remind': {
    category: 'receivable',
    kind: 'action',
    description:
      "Send a contract's renewal reminder now: raises the renewal invoice if it is missing and e-mails it with its pay link. Always confirmed.",
    permission: 'accounting.invoices.create',
    risk: 'sensitive',
    navKey: 'recurring-contracts',
    optionalSlots: [QUERY_SLOT],
  },
  'accounting.renewals.upcoming': {
    category: 'receivable',
    kind: 'query_list',
    description: 'Customer contracts that renew in the coming 30 days, with their value. Read only.',
    permission: 'accounting.recurring-contracts.read',
    navKey: 'recurring-contracts',
    answerTemplateKey: 'ai.answer.accounting.renewals.upcomingAnswered',
  },
  'accounting.revenue.deferred': {
    category: 'finance',
    kind: 'query_list',
    description: 'Active revenue schedules and the revenue not yet recognised. Read only.',
    permission: 'accounting.journal.read',
    navKey: 'invoices',
  },
})
