/*
 * Handles deadlines for one client or across clients, and the patterns and packs that belong to a
 * client. Several calls accept an optional today, which travels in the query so that the body
 * stays exactly what the caller passed.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function taxofficeDeadlinesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    calendar: {
      list: (request: object) => get('/taxoffice/calendar', toQuery(request)),
    },
    deadlines: {
      // Spans clients, since no client id is in the path; list below reads the deadlines of one
      // client.
      calendar: (request: object) => get('/taxoffice/deadlines', toQuery(request)),
      list: (clientId: Id, today?: string) => get(path`/taxoffice/clients/${clientId}/deadlines`, { today }),
      create: (clientId: Id, body: object, today?: string) =>
        post(path`/taxoffice/clients/${clientId}/deadlines`, body, { query: { today } }),
      update: (clientId: Id, deadlineId: Id, changes: object, today?: string) =>
        post(path`/taxoffice/clients/${clientId}/deadlines/${deadlineId}`, changes, { query: { today } }),
      // Status has its own path, apart from the general changes in update, and takes today in the
      // same way.
      setStatus: (clientId: Id, deadlineId: Id, body: object, today?: string) =>
        post(path`/taxoffice/clients/${clientId}/deadlines/${deadlineId}/status`, body, { query: { today } }),
      // Needs no body and takes no today, unlike the other writes in this group.
      remove: (clientId: Id, deadlineId: Id) =>
        post(path`/taxoffice/clients/${clientId}/deadlines/${deadlineId}/removal`),
    },
    deadlinePatterns: {
      create: (clientId: Id, body: object, today?: string) =>
        post(path`/taxoffice/clients/${clientId}/deadline-patterns`, body, { query: { today } }),
      stop: (clientId: Id, patternId: Id) =>
        post(path`/taxoffice/clients/${clientId}/deadline-patterns/${patternId}/stop`),
    },
    deadlinePacks: {
      // Posts beneath the patterns path although it sits in a group of its own, and takes no
      // today.
      add: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/deadline-patterns/from-pack`, body),
    },
  }
}
