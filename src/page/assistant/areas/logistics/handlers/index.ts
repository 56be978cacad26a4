import type { HandlersOf } from '../../../model/handler'
import type { LOGISTICS } from '../intents'
import { invoiceInBooks } from './invoice-in-books'
import { orderStops } from './order-stops'
import { LOGISTICS_QUESTIONS } from './questions'
import { settleWeek } from './settle-week'

export const LOGISTICS_HANDLERS = {
  ...LOGISTICS_QUESTIONS,
  'logistics.routes.planToday': orderStops,
  'logistics.settlements.settleWeek': settleWeek,
  'logistics.invoices.inBooks': invoiceInBooks,
} satisfies HandlersOf<typeof LOGISTICS>
