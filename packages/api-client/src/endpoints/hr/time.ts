/*
 * Handles attendance, clock devices, the kiosk calls, shifts, overtime and timesheets. Attendance
 * is stored as events that can be listed, recorded and corrected, with day and summary reads
 * beside them. The timeClocks group manages devices, while timeClock holds the calls under the
 * kiosk URLs. Requests go through toQuery, but parameters typed Query are passed on directly.
 */
import type { Query, Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hrTimeEndpoints(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    attendance: {
      list: (request: object = {}) => get('/hr/attendance', toQuery(request)),
      summary: (query: Query) => get('/hr/attendance/summary', query),
      day: (request: object) => get('/hr/attendance/day', toQuery(request)),
      events: (query: Query) => get('/hr/attendance/events', query),
      record: (body: object) => post('/hr/attendance/events', body),
      // Posts to a route of its own, not to the events route that record uses.
      enterDay: (body: object) => post('/hr/attendance/day-entry', body),
      // A correction is posted beneath the event it concerns, so the event id must be known first.
      correct: (eventId: Id, body: object) => post(path`/hr/attendance/events/${eventId}/correction`, body),
      // The binary option goes with the Blob type: the answer is a file, not parsed data.
      export: (query: Query) => get<Blob>('/hr/attendance/export', query, { binary: true }),
      // The only PUT in this group, with the id in the URL.
      credentials: (id: Id, body: object) => put(path`/hr/attendance/credentials/${id}`, body),
    },
    /** The registered clock devices. */
    timeClocks: {
      list: (request: object = {}) => get('/hr/time-clocks', toQuery(request)),
      register: (body: object) => post('/hr/time-clocks', body),
      // Revoking is a DELETE on the device, so it takes no reason or body.
      revoke: (id: Id) => del(path`/hr/time-clocks/${id}`),
    },
    /** The calls of a clock kiosk. */
    timeClock: {
      status: () => get('/hr/attendance/kiosk/status'),
      identify: (body: object) => post('/hr/attendance/kiosk/identify', body),
      punch: (body: object) => post('/hr/attendance/kiosk/punch', body),
      changePin: (body: object) => post('/hr/attendance/kiosk/pin', body),
      // The empty default makes the query optional, unlike the attendance reads that take a Query.
      people: (query: Query = {}) => get('/hr/attendance/kiosk/people', query),
    },
    shifts: {
      ...collection('/hr/shifts', ['list', 'create']),
      assignments: (request: object = {}) => get('/hr/shifts/assignments', toQuery(request)),
      assign: (body: object) => post('/hr/shifts/assignments', body),
    },
    overtime: {
      ...collection('/hr/overtime', ['list', 'create']),
      approve: (id: Id) => post(path`/hr/overtime/${id}/approve`),
      reject: (id: Id, reason: string) => post(path`/hr/overtime/${id}/reject`, { reason }),
    },
    timesheets: {
      list: (request: object) => get('/hr/timesheets', toQuery(request)),
      days: (query: Query) => get('/hr/timesheets/days', query),
      allocate: (body: object) => post('/hr/timesheets/allocations', body),
      // Takes the id of an allocation, not of a timesheet, matching what allocate creates.
      remove: (allocationId: Id) => del(path`/hr/timesheets/allocations/${allocationId}`),
    },
  }
}
