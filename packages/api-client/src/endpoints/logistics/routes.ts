/*
 * Covers routes, the dispatch board and the planning of a route's stops. Planning reads a plan or
 * a suggested order and posts the chosen order, a position or a removal in separate calls. There
 * are two release calls: the one under dispatch takes a body, the one under planning just a route
 * id.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function logisticsRoutesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    routes: {
      ...collection('/logistics/routes', ['list', 'get', 'create']),
      addStop: (id: Id, body: object) => post(path`/logistics/routes/${id}/stops`, body),
    },
    dispatch: {
      board: (request: object = {}) => get('/logistics/dispatch', toQuery(request)),
      assign: (body: object) => post('/logistics/dispatch/assign', body),
      release: (body: object) => post('/logistics/dispatch/release', body),
    },
    /** A route's stop order. */
    planning: {
      get: (routeId: Id) => get(path`/logistics/routes/${routeId}/plan`),
      suggestedOrder: (routeId: Id) => get(path`/logistics/routes/${routeId}/suggested-order`),
      // The array's order is the message: [7, 3] is posted as { stopIds: [7, 3] }, with 7 first.
      // Reading suggestedOrder posts nothing, so an accepted suggestion has to be sent through
      // this call.
      order: (routeId: Id, stopIds: Id[]) => post(path`/logistics/routes/${routeId}/order`, { stopIds }),
      removeStop: (routeId: Id, stopId: Id) => post(path`/logistics/routes/${routeId}/stops/${stopId}/remove`),
      // A null or missing position is posted as {}, so the request has a body either way.
      setPosition: (routeId: Id, stopId: Id, position?: object | null) =>
        post(path`/logistics/routes/${routeId}/stops/${stopId}/position`, position ?? {}),
      release: (routeId: Id) => post(path`/logistics/routes/${routeId}/release`),
      recall: (routeId: Id) => post(path`/logistics/routes/${routeId}/recall`),
      /** Sets what is to be paid in cash on delivery. */
      setCod: (shipmentId: Id, amountMinor: number) =>
        post(path`/logistics/shipments/${shipmentId}/cod`, { amountMinor }),
    },
  }
}
