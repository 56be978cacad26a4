/*
 * Covers the hotel's restaurants, kitchen tickets, meal counts and events. Outlet orders and the
 * orders under `covers` are separate records on separate routes, so an id from one is not meant
 * for the other. Most changes are POSTs, with PATCH kept for outlets and outlet orders.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelDiningEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    /** Food and beverage. */
    fnb: {
      outlets: () => get('/hotel/fnb/outlets'),
      createOutlet: (body: object) => post('/hotel/fnb/outlets', body),
      updateOutlet: (outletId: Id, changes: object) => patch(path`/hotel/fnb/outlets/${outletId}`, changes),
      orders: (request: object = {}) => get('/hotel/fnb/orders', toQuery(request)),
      createOrder: (body: object) => post('/hotel/fnb/orders', body),
      updateOrder: (orderId: Id, changes: object) => patch(path`/hotel/fnb/orders/${orderId}`, changes),
      // Closing has its own route and sends no body, so other changes to the order go through
      // `updateOrder`.
      closeOrder: (orderId: Id) => post(path`/hotel/fnb/orders/${orderId}/close`),
    },
    kitchen: {
      tickets: (request: object = {}) => get('/hotel/kitchen/tickets', toQuery(request)),
      setTicketStatus: (ticketId: Id, status: string) =>
        post(path`/hotel/kitchen/tickets/${ticketId}/status`, { status }),
    },
    /** Meals expected and ordered. */
    covers: {
      // The request has no default here or in `detail` and `listOrders`, so the caller has to
      // state what to count.
      forecast: (request: object) => get('/hotel/covers/forecast', toQuery(request)),
      detail: (request: object) => get('/hotel/covers/detail', toQuery(request)),
      addAdjustment: (body: object) => post('/hotel/covers/adjustments', body),
      // Adjustments, menus and cover orders are removed by a POST to `remove`, not with DELETE.
      removeAdjustment: (adjustmentId: Id) => post(path`/hotel/covers/adjustments/${adjustmentId}/remove`),
      // Changes the meal plan of one reservation; the path says board basis but the body's key is
      // `mealPlan`.
      setBoardBasis: (reservationId: Id, mealPlan: string) =>
        post(path`/hotel/covers/reservations/${reservationId}/board-basis`, { mealPlan }),
      setMenu: (body: object) => post('/hotel/covers/menus', body),
      removeMenu: (menuId: Id) => post(path`/hotel/covers/menus/${menuId}/remove`),
      listOrders: (request: object) => get('/hotel/covers/orders', toQuery(request)),
      addOrder: (body: object) => post('/hotel/covers/orders', body),
      removeOrder: (orderId: Id) => post(path`/hotel/covers/orders/${orderId}/remove`),
    },
    events: collection('/hotel/events', ['list', 'get', 'create', 'update']),
  }
}
