import {
  type ArgsBuilder,
  callHandler,
  countHandler,
  emptyQuery,
  listHandler,
  noArgs,
  searchQuery,
} from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { listAnswer, screenHandler } from '../../../model/lists'
import { periodOrToday, periodSlot, recordCode, searchIfAny, slotOf, textSlot } from '../../../model/slot-readers'
import type { POS } from '../intents'
import { giftCardAnswer, takingsAnswer, tillStatusAnswer } from './answers'

const posSalesQuery: ArgsBuilder = (slots, context) => [
  { ...searchIfAny(slots), ...(slotOf(slots, 'date_range') && periodOrToday(slots, context)) },
]

const firstDayIfAny: ArgsBuilder = slots => {
  const period = periodSlot(slots)
  return period ? [period.from] : []
}

export const POS_QUESTIONS = {
  'pos.sales.list': countHandler('pos.sales.list', posSalesQuery),
  'pos.sales.count': countHandler('pos.sales.list', posSalesQuery),
  'pos.products.search': countHandler('pos.products.list', searchQuery),
  'pos.returns.list': listHandler('pos.returns.list', emptyQuery),
  'pos.takings.today': callHandler('pos.dashboard.summary', noArgs, takingsAnswer),
  'pos.giftcards.balance': callHandler(
    'pos.giftCards.lookup',
    slots => [(recordCode(slots) || textSlot(slots)).trim()],
    giftCardAnswer,
  ),
  'pos.sync.waiting': callHandler('pos.tillStatus.list', noArgs, tillStatusAnswer),
  'pos.shifts.open': callHandler('pos.shifts.list', () => [{ status: 'open' }], listAnswer()),

  'pos.screen.shifts': screenHandler('pos.shifts.list'),
  'pos.screen.counterOrders': screenHandler('pos.kitchen.orders', {}, ['preparing', 'ready']),
  'pos.screen.appointments': callHandler('pos.appointments.day', firstDayIfAny, listAnswer(['appointments'])),
  'pos.screen.catering': screenHandler('pos.catering.list', { range: ['from', 'to'] }),
  'pos.screen.commission': screenHandler('pos.commission.rates', {}, ['rates']),
  'pos.screen.categories': screenHandler('pos.categories.list'),
  'pos.screen.promotions': screenHandler('pos.promotions.list', { search: 'search' }),
  'pos.screen.modifiers': screenHandler('pos.modifiers.list'),
  'pos.screen.suppliers': screenHandler('pos.suppliers.list'),
  'pos.screen.customers': screenHandler('pos.customers.list'),
  'pos.screen.accounts': screenHandler('pos.accounts.list', { search: 'search' }),
} satisfies SomeHandlersOf<typeof POS>
