/*
 * Builds the calls for hotel employees, shifts and payroll runs. Employees and shifts rest on
 * collections without get or remove, and payroll is written out by hand because a run is created
 * from a period and later approved.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelStaffEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    employees: {
      ...collection('/hotel/employees', ['list', 'create', 'update']),
      // An omitted body is sent as an empty object, not as no body.
      linkHr: (body: object = {}) => post('/hotel/employees/link-hr', body),
    },
    shifts: collection('/hotel/shifts', ['list', 'create', 'update']),
    payroll: {
      runs: (request: object = {}) => get('/hotel/payroll/runs', toQuery(request)),
      get: (runId: Id) => get(path`/hotel/payroll/runs/${runId}`),
      // Both dates are plain strings, so their order matters and the compiler can't check it.
      create: (periodStart: string, periodEnd: string) => post('/hotel/payroll/runs', { periodStart, periodEnd }),
      approve: (runId: Id) => post(path`/hotel/payroll/runs/${runId}/approve`),
    },
  }
}
