import {
  type ArgsBuilder,
  callHandler,
  countHandler,
  countsAt,
  emptyQuery,
  listHandler,
  noArgs,
} from '../../../model/builders'
import { dayPlusDays, isoDatePlusDays, todayOf, utcTodayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { itemsAnswer, screenHandler } from '../../../model/lists'
import { isTrue, readString } from '../../../model/readers'
import { namedBy, spaced } from '../../../model/rows'
import { periodOrMonthToDate, periodOrToday, periodSlot } from '../../../model/slot-readers'
import type { TRAVEL } from '../intents'
import {
  branchesAnswer,
  connectionsAnswer,
  expiringPapersAnswer,
  leadsAnswer,
  openServicesAnswer,
  sharedCoachesAnswer,
  uncoveredAnswer,
  unpaidDepartingAnswer,
  vouchersAnswer,
} from './answers'

const periodOrUtcWeek: ArgsBuilder = (slots, context) => {
  const today = utcTodayOf(context)
  return [periodSlot(slots) ?? { from: today, to: dayPlusDays(today, 6) }]
}

export const TRAVEL_QUESTIONS = {
  'travel.dockets.count': countHandler('travel.dockets.list', emptyQuery),
  'travel.departures.list': listHandler('travel.departures.list', (slots, context) => [
    { on: periodOrToday(slots, context).from },
  ]),
  'travel.quotes.list': listHandler('travel.quotes.list', emptyQuery),
  'travel.dockets.summary': callHandler(
    'travel.dashboard.summary',
    emptyQuery,
    countsAt({
      open: 'dockets.open',
      departingSoon: 'dockets.departingSoon',
      needingAttention: 'dockets.needingAttention',
    }),
  ),
  'travel.dockets.unpaidDeparting': callHandler('travel.dashboard.summary', emptyQuery, unpaidDepartingAnswer),
  'travel.branches.summary': callHandler('travel.dashboard.summary', emptyQuery, branchesAnswer),
  'travel.leads.summary': callHandler(
    'travel.leads.summary',
    (slots, context) => [periodOrMonthToDate(slots, context)],
    leadsAnswer,
  ),
  'travel.services.unconfirmed': callHandler(
    'travelServices.travelServiceBoard.list',
    () => [{ state: 'open' }],
    openServicesAnswer,
  ),
  'travel.services.vouchers': callHandler(
    'travelServices.travelServiceBoard.list',
    () => [{ state: 'confirmed' }],
    vouchersAnswer,
  ),
  'travel.tickets.deadlines': callHandler(
    'travelTickets.ticketing.deadlines',
    (_, context) => [{ businessDate: todayOf(context), days: 1 }],
    itemsAnswer(spaced('docketNumber', 'deadline')),
  ),
  'travel.tickets.refundsOutstanding': callHandler(
    'travelTickets.tickets.events',
    (_, context) => [{ outstanding: '1', businessDate: todayOf(context) }],
    itemsAnswer(spaced('ticketNumber', 'passengerName')),
  ),
  'travel.tickets.memosOpen': callHandler(
    'travelTickets.airlineMemos.list',
    () => [{ open: '1' }],
    itemsAnswer(spaced('memoNumber', 'airlineCode')),
  ),
  'travel.transport.ordersUnconfirmed': callHandler(
    'travelTransport.orders.list',
    (_, context) => [{ from: todayOf(context), to: isoDatePlusDays(context?.now, 7), pageSize: 100 }],
    itemsAnswer(spaced('number', 'supplierName'), order => ['draft', 'sent'].includes(readString(order, 'status'))),
  ),
  'travel.transport.uncovered': callHandler(
    'travel.inbound.board',
    (_, context) => [isoDatePlusDays(context?.now, 1)],
    uncoveredAnswer,
  ),
  'travel.transport.ratesExpired': callHandler(
    'travelTransport.rates.list',
    () => [{ status: 'active', pageSize: 200 }],
    itemsAnswer(spaced('supplierName', 'description'), rate => isTrue(rate, 'expired')),
  ),
  'travel.travellers.expiring': callHandler('travelTravellers.book.expiring', noArgs, expiringPapersAnswer),
  'travel.connections.summary': callHandler('travelSearch.connections.get', noArgs, connectionsAnswer),
  'travel.programme.templates': callHandler(
    'travelProgrammes.templates.list',
    () => [{ status: 'active' }],
    itemsAnswer(namedBy('name')),
  ),
  'travel.advances.open': callHandler(
    'travelGuideAdvances.advances.list',
    () => [{ status: 'open' }],
    itemsAnswer(spaced('number', 'supplierName')),
  ),
  'travel.coaches.shared': callHandler('travelSharedCoaches.coaches.list', periodOrUtcWeek, sharedCoachesAnswer),

  'travel.screen.packages': screenHandler('travel.packages.list', { search: 'search' }),
  'travel.screen.clients': screenHandler('travel.clients.list'),
  'travel.screen.commissions': screenHandler('travel.commissions.dockets'),
} satisfies SomeHandlersOf<typeof TRAVEL>
