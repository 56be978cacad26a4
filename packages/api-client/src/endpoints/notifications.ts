/*
 * Lists notifications, counts them and marks them as read, and does the same job for the
 * what's-new entries. The count and the mark-all call can be narrowed to one app.
 */
import type { PagedList } from '../records/list'
import type { NotificationItem } from '../records/platform'
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function notificationsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    list: (request: object = {}) => get<PagedList<NotificationItem>>('/notifications', toQuery(request)),
    unreadCount: (app?: string) => get('/notifications/unread-count', app ? { app } : undefined),
    // The app goes in the query, so the body stays undefined; without an app no options are
    // passed.
    markAllRead: (app?: string) => post('/notifications/read-all', undefined, app ? { query: { app } } : undefined),
    markRead: (id: Id) => post(path`/notifications/${id}/read`),
    whatsNew: () => get('/whats-new'),
    whatsNewLatest: () => get('/whats-new/latest'),
    markWhatsNewSeen: () => post('/whats-new/seen'),
  }
}
