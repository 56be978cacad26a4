/*
 * Builds the calls that list notifications, mark them as read, and read or save the preferences.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import type { Paging } from '../queries'
import { verbs } from '../verbs'

export function adminNotificationsEndpoints(transport: Transport) {
  const { get, post, put } = verbs(transport)
  return {
    /** The operator's own notifications. */
    notifications: {
      // The category 'all' and a false unread both become undefined. So { category: 'all', unread:
      // true } sets only unread, to '1', and unread: false doesn't ask for the read ones.
      list: ({ page, pageSize, category, unread }: Paging & { category?: string; unread?: boolean } = {}) =>
        get('/admin/notifications', {
          page,
          pageSize,
          category: category === 'all' ? undefined : category,
          unread: unread ? '1' : undefined,
        }),
      markRead: (id: Id) => post(path`/admin/notifications/${id}/read`),
      // Without a category, posts an empty object.
      markAllRead: (category?: string) => post('/admin/notifications/read-all', category ? { category } : {}),
      prefs: () => get('/admin/notifications/prefs'),
      savePrefs: (categories: object) => put('/admin/notifications/prefs', { categories }),
    },
  }
}
