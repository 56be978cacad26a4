/*
 * Declares the intents for supplier bills, suppliers, expenses, mileage and the workflows around
 * them. Recording a bill, a supplier or an expense is a 'sensitive' action in the 'payable'
 * category, described as a card saved on Approve. The remaining entries are reads in the 'finance'
 * category, and several say that a person still posts or pays. The map is spread into ACCOUNTING
 * with its neighbours.
 */
import { defineIntents } from '../../../model/define-intents'
import { QUERY_SLOT } from '../../../model/slots'
import { ACCOUNTING_PAYABLES_EXAMPLES } from '../examples/payables'

/**
 * The overdue entry is deliberately narrow and names platform.across.payable for everything owed.
 * That id is plain text inside a description, so the compiler will not notice if the intent is
 * renamed. The batch entry reads bills and needs bills.read, yet its navKey is 'payments', where
 * the other bill entries use 'bills'. Only the supplier search has a required slot, and no entry
 * offers a period, so the 7 days of workflows.fired are fixed wording.
 */
export const ACCOUNTING_PAYABLES = defineIntents('accounting', ACCOUNTING_PAYABLES_EXAMPLES, {
  'accounting.bills.review': {
    category: 'finance',
    kind: 'query_list',
    description: 'Supplier bills the assistant captured, in review or ready to post. Reads only: a person posts them.',
    permission: 'accounting.bills.read',
    navKey: 'bills',
  },
  'accounting.bills.create': {
    category: 'payable',
    kind: 'action',
    description: 'Record a supplier bill (supplier, dates, lines) on a card, saved on Approve.',
    permission: 'accounting.bills.create',
    risk: 'sensitive',
    navKey: 'bills',
  },
  'accounting.payables.overdue': {
    category: 'finance',
    kind: 'summarize',
    description:
      'Only the supplier bills past their due date, with days late. For everything owed to suppliers use platform.across.payable.',
    permission: 'accounting.ageing.read',
    navKey: 'bills',
  },
  'accounting.payables.batch': {
    category: 'finance',
    kind: 'query_list',
    description: 'Open supplier bills that can be paid in one batch, credits first. Reads only: a person pays.',
    permission: 'accounting.bills.read',
    navKey: 'payments',
  },
  'accounting.vendors.search': {
    category: 'finance',
    kind: 'query_search',
    description: 'Find a supplier by name. Trigger on "find supplier", "look up vendor".',
    permission: 'accounting.vendors.read',
    navKey: 'vendors',
    requiredSlots: [QUERY_SLOT],
  },
  'accounting.vendors.create': {
    category: 'payable',
    kind: 'action',
    description: 'Add one supplier or a list (name, e-mail, phone, tax number) on a card, saved on Approve.',
    permission: 'accounting.vendors.create',
    risk: 'sensitive',
    navKey: 'vendors',
  },
  'accounting.expenses.create': {
    category: 'payable',
    kind: 'action',
    description: 'Record an expense (what, when, lines) on a card, saved on Approve.',
    permission: 'accounting.expenses.create',
    risk: 'sensitive',
    navKey: 'expenses',
  },
  'accounting.expenseReceipts.held': {
    category: 'finance',
    kind: 'query_list',
    description:
      'Mailed-in or uploaded receipts not yet made into expenses. Read only. Trigger on "receipts waiting", "uploaded receipts".',
    permission: 'accounting.expenses.read',
    navKey: 'expenses',
  },
  'accounting.mileage.open': {
    category: 'finance',
    kind: 'query_list',
    description: 'Logged trips not yet turned into an expense or a claim, with their value. Read only.',
    permission: 'accounting.expenses.read',
    navKey: 'expenses',
  },
  'accounting.workflows.fired': {
    category: 'finance',
    kind: 'query_list',
    description:
      "The company's workflows on bills, orders and payments that were triggered in the past 7 days. Read only.",
    permission: 'accounting.workflows.read',
    navKey: 'bills',
  },
})
