/*
 * Builds the calls for reservations, groups, cancellations and the lookup lists that classify a
 * booking. Reservations and groups extend a collection with their own actions, and the
 * cancellation calls work on reservation URLs although they form a group of their own. The three
 * lookup lists share one pattern: a handwritten list with a long default page, plus create and
 * update from collection.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { joined, LONG_PAGE } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

/**
 * The input of a price quote for one stay; several rate plans can be asked about in one request.
 */
interface StayRequest {
  arrivalDate: string
  departureDate: string
  ratePlanIds: Id[]
}

export function hotelReservationsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    reservations: {
      ...collection('/hotel/reservations', ['list', 'get', 'create', 'update']),
      // The reason is optional and is undefined in the body when the caller leaves it out.
      transition: (id: Id, status: string, reason?: string) =>
        post(path`/hotel/reservations/${id}/transition`, { status, reason }),
      // The date is placed before the spread, so a date key coming out of toQuery would replace
      // this argument. The same holds for departures.
      arrivals: (date: string, request: object = {}) =>
        get('/hotel/reservations/arrivals', { date, ...toQuery(request) }),
      departures: (date: string, request: object = {}) =>
        get('/hotel/reservations/departures', { date, ...toQuery(request) }),
      // The array of rate plan ids is turned into a single query value by joined before it is
      // sent.
      quote: ({ arrivalDate, departureDate, ratePlanIds }: StayRequest) =>
        get('/hotel/reservations/quote', { arrivalDate, departureDate, ratePlanIds: joined(ratePlanIds) }),
    },
    groups: {
      ...collection('/hotel/groups', ['list', 'get', 'create', 'update']),
      // Posts to the URL that reservations below reads, so the verb alone decides between adding
      // to a group and listing it.
      pickUp: (id: Id, body: object) => post(path`/hotel/groups/${id}/reservations`, body),
      reservations: (id: Id, request: object = {}) => get(path`/hotel/groups/${id}/reservations`, toQuery(request)),
      chart: (request: object = {}) => get('/hotel/groups/chart', toQuery(request)),
    },
    cancellations: {
      quote: (reservationId: Id) => get(path`/hotel/reservations/${reservationId}/cancellation-quote`),
      cancel: (reservationId: Id, body: object) => post(path`/hotel/reservations/${reservationId}/cancel`, body),
    },
    reservationTypes: {
      // LONG_PAGE applies only when no request is given. A caller's own object replaces it whole
      // and is not merged with it, so a filter passed alone loses the long page. The market
      // segment and source lists behave alike.
      list: (request: object = LONG_PAGE) => get('/hotel/reservation-types', toQuery(request)),
      ...collection('/hotel/reservation-types', ['create', 'update']),
    },
    marketSegments: {
      list: (request: object = LONG_PAGE) => get('/hotel/market-segments', toQuery(request)),
      ...collection('/hotel/market-segments', ['create', 'update']),
    },
    sourcesOfBusiness: {
      list: (request: object = LONG_PAGE) => get('/hotel/sources-of-business', toQuery(request)),
      ...collection('/hotel/sources-of-business', ['create', 'update']),
    },
  }
}
