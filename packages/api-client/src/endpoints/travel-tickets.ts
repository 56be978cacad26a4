/*
 * Builds the calls for airline settlement statements, tickets with their coupons and events,
 * ticketing reports and airline memos. The plain list, create and similar calls come from
 * `collection`, which is given a base path and the names wanted; calls with another path or body
 * are written out beside them. Coupons and events are changed under their ticket, but events are
 * listed across tickets.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

export function travelTicketsEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    /** Airline settlement statements. */
    bsp: {
      // The workbook travels as base64 text inside an ordinary body, so the caller must encode it
      // first.
      readXlsx: (xlsxBase64: string) => post('/travel/bsp-statements/read-xlsx', { xlsxBase64 }),
      preview: (body: object) => post('/travel/bsp-statements/preview', body),
      ...collection('/travel/bsp-statements', ['list', 'create']),
      // `get` is not among the names asked of `collection`, because this one takes request values
      // for the query beside the id. The `get` inside the arrow is the function from `verbs`, not
      // this property.
      get: (id: Id, request: object = {}) => get(path`/travel/bsp-statements/${id}`, toQuery(request)),
    },
    tickets: {
      ...collection('/travel/tickets', ['list', 'get', 'create', 'update']),
      updateCoupon: (ticketId: Id, couponId: Id, status: string) =>
        patch(path`/travel/tickets/${ticketId}/coupons/${couponId}`, { status }),
      recordEvent: (id: Id, body: object) => post(path`/travel/tickets/${id}/events`, body),
      updateEvent: (ticketId: Id, eventId: Id, changes: object) =>
        patch(path`/travel/tickets/${ticketId}/events/${eventId}`, changes),
      postSale: (id: Id, body: object) => post(path`/travel/tickets/${id}/post`, body),
      // Posts one event of the ticket, under the event's own path; `postSale` posts to the ticket
      // itself. The ids must come in the order ticket, event.
      postEvent: (ticketId: Id, eventId: Id, body: object) =>
        post(path`/travel/tickets/${ticketId}/events/${eventId}/post`, body),
      // The path holds no id, so the body has to carry everything that tells which refund is
      // meant.
      markRefundReceived: (body: object) => post('/travel/ticket-refunds/received', body),
      events: (request: object = {}) => get('/travel/ticket-events', toQuery(request)),
    },
    ticketing: {
      deadlines: (request: object = {}) => get('/travel/ticketing-deadlines', toQuery(request)),
      settlement: (request: object = {}) => get('/travel/ticket-settlement', toQuery(request)),
      report: (request: object = {}) => get('/travel/ticket-report', toQuery(request)),
    },
    airlineMemos: {
      ...collection('/travel/airline-memos', ['list', 'create', 'update']),
      // The inner `post` is the function from `verbs`; a property name is not in scope in its own
      // arrow, so this does not call itself.
      post: (id: Id) => post(path`/travel/airline-memos/${id}/post`, {}),
    },
  }
}
