/*
 * Handles leave types, requests, balances, non-working days, the leave policy, custom types and
 * credited days. A request is created first and then approved, rejected or cancelled by its id.
 * The nested policy, customTypes and credits groups keep their own reads and changes apart from
 * those of requests.
 */
import type { Query, Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { LONG_PAGE } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hrLeaveEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    leave: {
      // The employee id is added only when it is non-empty: undefined and '' both spread to
      // nothing, so no such key is sent. To use it with the default page, pass undefined as the
      // first argument.
      types: (request: object = LONG_PAGE, employeeId?: string) =>
        get('/hr/leave/types', { ...toQuery(request), ...(employeeId && { employeeId }) }),
      requests: (request: object = {}) => get('/hr/leave/requests', toQuery(request)),
      create: (body: object) => post('/hr/leave/requests', body),
      approve: (id: Id) => post(path`/hr/leave/requests/${id}/approve`),
      reject: (id: Id, reason: string) => post(path`/hr/leave/requests/${id}/reject`, { reason }),
      cancel: (id: Id) => post(path`/hr/leave/requests/${id}/cancel`),
      balances: (request: object = {}) => get('/hr/leave/balances', toQuery(request)),
      // Expects a finished Query and skips toQuery, as does credits.list.
      nonWorkingDays: (query: Query) => get('/hr/leave/non-working-days', query),
      policy: {
        get: () => get('/hr/leave/types/policy'),
        // The policy is a single record, so the changes need no id.
        update: (changes: object) => patch('/hr/leave/types/policy', changes),
      },
      customTypes: collection('/hr/leave/custom-types', ['create', 'update']),
      /** Leave days credited to employees. */
      credits: {
        list: (query: Query) => get('/hr/leave/credits', query),
        grant: (body: object) => post('/hr/leave/credits', body),
      },
    },
  }
}
