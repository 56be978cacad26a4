/*
 * Gathers the front desk's daily work: arrivals and departures, guests in house, registrations,
 * check-in and parking. Check-in is read with `context`, finished with `complete` and undone with
 * `reverse`, all under the same id.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelFrontDeskEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    frontdesk: {
      today: () => get('/hotel/frontdesk/today'),
    },
    departures: {
      today: (request: object = {}) => get('/hotel/departures', toQuery(request)),
    },
    inHouse: {
      list: (request: object = {}) => get('/hotel/in-house', toQuery(request)),
    },
    registrations: {
      list: (request: object = {}) => get('/hotel/registrations', toQuery(request)),
      // Takes the same filters as `list` but returns a Blob, which is why it asks for binary data.
      export: (request: object = {}) => get<Blob>('/hotel/registrations/export', toQuery(request), { binary: true }),
      markReported: (id: Id, body: object) => post(path`/hotel/registrations/${id}/reported`, body),
    },
    checkin: {
      context: (id: Id) => get(path`/hotel/checkin/${id}`),
      complete: (id: Id, body: object) => post(path`/hotel/checkin/${id}/complete`, body),
      // With no body given, this states that the folio is settled. A body replaces the default
      // whole, so passing `{}` drops `folioSettled`.
      checkOut: (reservationId: Id, body: object = { folioSettled: true }) =>
        post(path`/hotel/checkin/${reservationId}/checkout`, body),
      reverse: (id: Id, reason: string) => post(path`/hotel/checkin/${id}/reverse`, { reason }),
    },
    parking: {
      ...collection('/hotel/parking', ['list', 'create']),
      // Parking has its own check-out, separate from the reservation's.
      checkOut: (id: Id) => post(path`/hotel/parking/${id}/checkout`),
    },
  }
}
