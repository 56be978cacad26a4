/*
 * Offers two sets of calls over the same support ticket paths, so a ticket made through one can be
 * read through the other by its id. The first also sends feedback, and the second can close a
 * ticket.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function supportEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    tickets: {
      create: (ticket: object) => post('/support/tickets', ticket),
      // Passes a free-form request through toQuery, while mine below sends just page and pageSize.
      list: (request: object = {}) => get('/support/tickets', toQuery(request)),
      get: (id: Id) => get(path`/support/tickets/${id}`),
      reply: (id: Id, reply: object) => post(path`/support/tickets/${id}/replies`, reply),
    },
    feedback: (feedback: object) => post('/support/feedback', feedback),
  }
}

/** The same tickets, as the page of a person's own requests reads them. */
export function supportTicketsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    // The default empty object lets the call be made with no argument; page and pageSize are then
    // both undefined.
    mine: ({ page, pageSize }: { page?: number; pageSize?: number } = {}) =>
      get('/support/tickets', { page, pageSize }),
    show: (id: Id) => get(path`/support/tickets/${id}`),
    raise: (ticket: object) => post('/support/tickets', ticket),
    reply: (id: Id, reply: object) => post(path`/support/tickets/${id}/replies`, reply),
    close: (id: Id, body: object) => post(path`/support/tickets/${id}/close`, body),
  }
}
