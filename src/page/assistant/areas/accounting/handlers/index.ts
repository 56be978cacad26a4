import { FORM, PREFILL } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { ACCOUNTING } from '../intents'
import { ACCOUNTING_QUESTIONS } from './questions'

export const ACCOUNTING_HANDLERS = {
  ...ACCOUNTING_QUESTIONS,
  'accounting.journal.post': PREFILL,
  'accounting.transfers.create': PREFILL,
  'accounting.invoices.create': FORM,
  'accounting.customers.create': FORM,
} satisfies SomeHandlersOf<typeof ACCOUNTING>
