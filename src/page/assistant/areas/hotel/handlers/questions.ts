/*
 * Maps each hotel question and screen id to the server call that answers it. A builder joins three
 * parts: the call name, a function that makes its arguments from slots and context, and, for
 * callHandler, a function that turns the result into answer values. Screens need only a call and,
 * where they can be narrowed, the names of its search or date fields. The index spreads this map
 * and adds the handlers that change something.
 */
import {
  type ArgsBuilder,
  callHandler,
  countHandler,
  countsAt,
  emptyQuery,
  listHandler,
  noArgs,
  searchQuery,
} from '../../../model/builders'
import { todayOf } from '../../../model/days'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import { periodOrToday, textSlot } from '../../../model/slot-readers'
import type { HOTEL } from '../intents'
import {
  deskCurrenciesAnswer,
  occupancyAnswer,
  onlineRequestsAnswer,
  outletsAnswer,
  roomBlockAnswer,
  takingsAnswer,
  wakeUpAnswer,
} from './answers'

/**
 * These calls take a single day, so only the start of a period is used: a period from the 3rd to
 * the 9th asks for the 3rd. Without a period it is today.
 */
const firstDay: ArgsBuilder = (slots, context) => [periodOrToday(slots, context).from]

/**
 * SomeHandlersOf lets this map cover part of HOTEL; the index supplies the actions. Screens given
 * a search or range here are the ones that accept a query or period slot in their definitions, so
 * change both sides together. The event search asks for 5 rows because its answer uses one event,
 * picked from those returned.
 */
export const HOTEL_QUESTIONS = {
  'hotel.arrivals.list': countHandler('hotel.reservations.arrivals', firstDay),
  'hotel.arrivals.count': countHandler('hotel.reservations.arrivals', firstDay),
  'hotel.reservations.search': countHandler('hotel.reservations.list', searchQuery),
  'hotel.departures.list': listHandler('hotel.reservations.departures', firstDay),
  'hotel.inhouse.list': listHandler('hotel.inHouse.list', emptyQuery),
  'hotel.occupancy.summary': callHandler('hotel.dashboard.summary', noArgs, occupancyAnswer),
  'hotel.frontdesk.today': callHandler(
    'hotel.frontdesk.today',
    noArgs,
    countsAt({
      arrivals: 'arrivalsRemaining',
      departures: 'departuresRemaining',
      inHouse: 'inHouse',
      dirty: 'dirtyRooms',
      outOfOrder: 'outOfOrderRooms',
      pending: 'pendingRegistrations',
    }),
  ),
  'hotel.takings.byCurrency': callHandler(
    'hotel.financial.summary',
    (slots, context) => {
      // Takings span the whole period, so both ends are kept and renamed to the start and end this
      // call expects.
      const { from, to } = periodOrToday(slots, context)
      return [{ start: from, end: to }]
    },
    takingsAnswer,
  ),
  'hotel.deskCurrencies.rates': callHandler('hotel.deskMoney.paymentCurrencies', noArgs, deskCurrenciesAnswer),
  'hotel.outlets.openNow': callHandler('hotel.fnb.outlets', noArgs, outletsAnswer),
  'hotel.events.roomBlock': callHandler(
    'hotel.frontOffice.eventRoomBlocks.listEvents',
    slots => [{ search: textSlot(slots), pageSize: 5 }],
    roomBlockAnswer,
  ),
  'hotel.wakeUp.tonight': callHandler(
    'hotel.frontOffice.wakeUpCalls.list',
    (_, context) => [{ night: todayOf(context) }],
    wakeUpAnswer,
  ),
  'hotel.online.waiting': callHandler(
    'hotel.guestOnline.requests',
    () => [{ status: 'requested', pageSize: 25 }],
    onlineRequestsAnswer,
  ),

  'hotel.screen.groups': screenHandler('hotel.groups.list', { search: 'search' }),
  'hotel.screen.contracts': screenHandler('hotel.frontOffice.contracts.list', { search: 'search' }),
  'hotel.screen.packages': screenHandler('hotel.packages.list'),
  'hotel.screen.rates': screenHandler('hotel.ratePlans.list', { search: 'search' }),
  'hotel.screen.restrictions': screenHandler('hotel.restrictions.list', { range: ['from', 'to'] }),
  'hotel.screen.bookingCodes': screenHandler('hotel.reservationTypes.list'),
  'hotel.screen.registrations': screenHandler('hotel.registrations.list'),
  'hotel.screen.roomTypes': screenHandler('hotel.roomTypes.list'),
  'hotel.screen.roomList': screenHandler('hotel.rooms.list'),
  'hotel.screen.housekeeping': screenHandler('hotel.housekeeping.tasks'),
  'hotel.screen.maintenance': screenHandler('hotel.maintenance.list'),
  'hotel.screen.lostFound': screenHandler('hotel.lostFound.list'),
  'hotel.screen.security': screenHandler('hotel.security.list'),
  'hotel.screen.keyCards': screenHandler('hotel.keyCards.outstanding'),
  'hotel.screen.staff': screenHandler('hotel.employees.list'),
  'hotel.screen.customers': screenHandler('hotel.customers.list'),
  'hotel.screen.marketing': screenHandler('hotel.marketing.campaigns'),
  'hotel.screen.travelAgents': screenHandler('hotel.travelAgents.list'),
  'hotel.screen.transactionCodes': screenHandler('hotel.transactionCodes.list'),
  'hotel.screen.cityLedger': screenHandler('hotel.arAccounts.list'),
  'hotel.screen.auditing': screenHandler('hotel.auditing.list'),
} satisfies SomeHandlersOf<typeof HOTEL>
