/*
 * Builds the calls for booking calendars, their members and sync links, their events, and the
 * items other apps show there. Changes and removals alike are POSTs; a removal goes to a path
 * ending in /delete. Actions without input send {} instead of leaving the body out.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function bookingCalendarsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    /** Records of the other apps shown in the booking calendar. */
    appItems: {
      list: (query?: Query) => get('/booking/events/from-apps', query),
      // The path has no id, so the body must name the item to move.
      move: (body: object) => post('/booking/events/from-apps/move', body),
      syncSettings: () => get('/booking/calendars/sync/apps'),
      saveSyncSettings: (body: object) => post('/booking/calendars/sync/apps', body),
      // Separate from syncNow below, which posts to sync/run.
      push: () => post('/booking/calendars/sync/push', {}),
    },
    calendars: {
      list: () => get('/booking/calendars'),
      create: (body: object) => post('/booking/calendars', body),
      edit: (id: Id, body: object) => post(path`/booking/calendars/${id}`, body),
      remove: (id: Id) => post(path`/booking/calendars/${id}/delete`, {}),
      addMember: (id: Id, body: object) => post(path`/booking/calendars/${id}/members`, body),
      // Needs both ids, because the path addresses the member within its calendar.
      removeMember: (calendarId: Id, memberId: Id) =>
        post(path`/booking/calendars/${calendarId}/members/${memberId}/delete`, {}),
      syncLinks: (id: Id) => get(path`/booking/calendars/${id}/sync`),
      // Posts to the path that syncLinks reads; unlinkSync then needs the id of the link, not just
      // the calendar's.
      linkSync: (id: Id, body: object) => post(path`/booking/calendars/${id}/sync`, body),
      unlinkSync: (calendarId: Id, linkId: Id) =>
        post(path`/booking/calendars/${calendarId}/sync/${linkId}/delete`, {}),
      syncNow: () => post('/booking/calendars/sync/run', {}),
    },
    events: {
      // Written out because its query is passed on as given; collection supplies just get and
      // create.
      list: (query?: Query) => get('/booking/events', query),
      ...collection('/booking/events', ['get', 'create']),
      update: (id: Id, changes: object) => post(path`/booking/events/${id}`, changes),
      /** With a day, only that occurrence of a repeating event. */
      remove: (id: Id, occurrenceDate?: string) =>
        post(path`/booking/events/${id}/delete`, occurrenceDate ? { occurrenceDate } : {}),
      respond: (id: Id, response: string) => post(path`/booking/events/${id}/respond`, { response }),
      runReminders: () => post('/booking/events/reminders/run', {}),
    },
  }
}
