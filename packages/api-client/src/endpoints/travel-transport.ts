/*
 * Builds the calls for transport: vehicle types, rates, the plan of a docket, and transport
 * orders. Movements are changed, and orders created, under the docket they belong to. Once
 * created, an order is read, printed, emailed, billed and given a status by its own id, without
 * the docket.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

export function travelTransportEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    vehicleTypes: collection('/travel/transport/vehicle-types', ['list', 'create', 'update']),
    rates: collection('/travel/transport/rates', ['list', 'create', 'update']),
    /** A docket's transport plan. */
    plan: {
      get: (docketId: Id) => get(path`/travel/dockets/${docketId}/transport`),
      // Shares its path with the `get` above; the method alone decides between reading the plan
      // and opening it. The body may be left out and is then {}.
      open: (docketId: Id, body: object = {}) => post(path`/travel/dockets/${docketId}/transport`, body),
      // Both ids are needed, because a movement has no path outside its docket.
      updateMovement: (docketId: Id, movementId: Id, changes: object) =>
        patch(path`/travel/dockets/${docketId}/transport/movements/${movementId}`, changes),
      createOrder: (docketId: Id, body: object) => post(path`/travel/dockets/${docketId}/transport/orders`, body),
    },
    orders: {
      list: (request: object = {}) => get('/travel/transport/orders', toQuery(request)),
      document: (id: Id, request: object = {}) => get(path`/travel/transport/orders/${id}/document`, toQuery(request)),
      // `binary` matches the Blob type; `document` takes the same request values but asks for an
      // ordinary answer.
      pdf: (id: Id, request: object = {}) =>
        get<Blob>(path`/travel/transport/orders/${id}/pdf`, toQuery(request), { binary: true }),
      email: (id: Id, body: object = {}) => post(path`/travel/transport/orders/${id}/email`, body),
      // The status goes inside a body that the caller builds, unlike calls that wrap a bare value
      // themselves.
      setStatus: (id: Id, body: object) => post(path`/travel/transport/orders/${id}/status`, body),
      recordBill: (id: Id, body: object) => post(path`/travel/transport/orders/${id}/bill`, body),
    },
  }
}
