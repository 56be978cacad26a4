/*
 * Serves the support desk's tickets, service figures and articles. Ticket list and get, as well as
 * the article calls, come from the shared collection helper, which is told by name which
 * operations to provide; the ticket actions are written out because they post to their own routes.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function adminSupportDeskEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    supportDesk: {
      tickets: {
        ...collection('/admin/support/tickets', ['list', 'get']),
        seen: (id: Id) => post(path`/admin/support/tickets/${id}/seen`),
        reply: (id: Id, message: string) => post(path`/admin/support/tickets/${id}/replies`, { message }),
        // The message is required here too, so resolving needs no separate reply first.
        resolve: (id: Id, message: string) => post(path`/admin/support/tickets/${id}/resolve`, { message }),
      },
      sla: (request: object = {}) => get('/admin/support/sla', toQuery(request)),
      escalations: (request: object = {}) => get('/admin/support/escalations', toQuery(request)),
      feedback: (request: object = {}) => get('/admin/support/feedback', toQuery(request)),
      articles: collection('/admin/support/articles', ['list', 'create', 'update']),
    },
  }
}
