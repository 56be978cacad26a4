import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { ACCOUNTING } from '../intents'
import { payrollSplit } from './payroll-split'
import { ACCOUNTING_QUESTIONS } from './questions'

export const ACCOUNTING_HANDLERS = {
  ...ACCOUNTING_QUESTIONS,
  'accounting.payroll.split': payrollSplit,
  'accounting.invoices.create': FORM,
  'accounting.customers.create': FORM,
  'accounting.bills.create': FORM,
  'accounting.expenses.create': FORM,
  'accounting.receipts.create': FORM,
  'accounting.vendors.create': FORM,
  'accounting.accounts.create': FORM,
  'accounting.journal.post': PREFILL,
  'accounting.transfers.create': PREFILL,
} satisfies SomeHandlersOf<typeof ACCOUNTING>
