import type { SomeHandlersOf } from '../../../model/handler'
import type { LOGISTICS } from '../intents'
import { invoiceInBooks } from './invoice-in-books'
import { LOGISTICS_QUESTIONS } from './questions'

export const LOGISTICS_HANDLERS = {
  ...LOGISTICS_QUESTIONS,
  'logistics.invoices.inBooks': invoiceInBooks,
} satisfies SomeHandlersOf<typeof LOGISTICS>
