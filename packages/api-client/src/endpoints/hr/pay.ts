/*
 * Covers HR payroll runs, payslips, benefits and loans. Runs and loans move through their stages
 * by POSTs that name the record in the URL. Where a step needs a date or a reason, it is a plain
 * argument that gets wrapped into the body.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hrPayEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    payroll: {
      // The list is named runs, and collection adds create and remove on the same URL.
      runs: (request: object = {}) => get('/hr/payroll/runs', toQuery(request)),
      ...collection('/hr/payroll/runs', ['create', 'remove']),
      entries: (id: Id, request: object = {}) => get(path`/hr/payroll/runs/${id}/entries`, toQuery(request)),
      calculate: (id: Id) => post(path`/hr/payroll/runs/${id}/calculate`),
      // A null body is turned into undefined, so null and an omitted argument act alike.
      approve: (id: Id, body?: object | null) => post(path`/hr/payroll/runs/${id}/approve`, body ?? undefined),
      markPaid: (id: Id, paidOn: string) => post(path`/hr/payroll/runs/${id}/mark-paid`, { paidOn }),
      // Requires a reason, unlike calculate, which sends nothing but the id.
      correct: (id: Id, reason: string) => post(path`/hr/payroll/runs/${id}/correct`, { reason }),
    },
    payslips: {
      list: (request: object = {}) => get('/hr/payslips', toQuery(request)),
      document: (id: Id) => get(path`/hr/payslips/${id}/document`),
    },
    benefits: {
      ...collection('/hr/benefits', ['list', 'create']),
      enrolments: (request: object = {}) => get('/hr/benefits/enrolments', toQuery(request)),
      enrol: (body: object) => post('/hr/benefits/enrolments', body),
    },
    loans: {
      ...collection('/hr/loans', ['list', 'create']),
      approve: (id: Id) => post(path`/hr/loans/${id}/approve`),
      reject: (id: Id, reason: string) => post(path`/hr/loans/${id}/reject`, { reason }),
      // The body is the caller's own object, whereas reversePayout builds one from its reason.
      payout: (id: Id, body: object) => post(path`/hr/loans/${id}/pay-out`, body),
      // Addressed by the loan id, as no separate payout id is passed.
      reversePayout: (id: Id, reason: string) => post(path`/hr/loans/${id}/pay-out/reverse`, { reason }),
      schedule: (id: Id) => get(path`/hr/loans/${id}/schedule`),
    },
  }
}
