/*
 * Builds the calls for linking outside calendars, in two sets: one for a user's own connections
 * and one for the whole company. Connecting takes two calls, start and then complete, after which
 * a connection is addressed by its id. Both builders return flat objects, so the company set uses
 * longer names.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function calendarConnectionsEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    list: () => get('/calendar/connections'),
    start: (accountKind: string, returnPath: string) =>
      post('/calendar/connections/start', { accountKind, returnPath }),
    // No id is in the path, so the body must identify the connection being completed.
    complete: (body: object) => post('/calendar/connections/complete', body),
    update: (id: Id, changes: object) => patch(path`/calendar/connections/${id}`, changes),
    // The calendar is addressed within its connection, so both ids are needed.
    updateCalendar: (id: Id, calendarId: Id, changes: object) =>
      patch(path`/calendar/connections/${id}/calendars/${calendarId}`, changes),
    refreshCalendars: (id: Id) => post(path`/calendar/connections/${id}/calendars/refresh`),
    syncNow: (id: Id) => post(path`/calendar/connections/${id}/sync`),
    disconnect: (id: Id) => del(path`/calendar/connections/${id}`),
  }
}

/** Everybody's connections, as the company's administrators see them. */
export function tenantCalendarConnectionsEndpoints(transport: Transport) {
  const { get, del } = verbs(transport)
  return {
    calendarConnections: () => get('/tenants/current/calendar-connections'),
    // Acts on the company path, unlike disconnect, which uses the caller's own connections.
    revokeCalendarConnection: (id: Id) => del(path`/tenants/current/calendar-connections/${id}`),
  }
}
