/*
 * Gives the signed-in person their own payslips, timesheet, attendance, leave, data requests and
 * documents. No function takes an employee id, so whose records come back is not chosen by the
 * caller. Most calls are reads; the two POSTs ask for leave or for data.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { tokenDownload } from '../files'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function hrSelfServiceEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** The signed-in person's own records. */
    me: {
      payslips: (request: object = {}) => get('/hr/me/payslips', toQuery(request)),
      payslipDocument: (id: Id) => get(path`/hr/me/payslips/${id}/document`),
      // The only list in this group whose request has no default.
      timesheet: (request: object) => get('/hr/me/timesheet', toQuery(request)),
      attendance: (request: object = {}) => get('/hr/me/attendance', toQuery(request)),
      leave: (request: object = {}) => get('/hr/me/leave', toQuery(request)),
      requestLeave: (body: object) => post('/hr/me/leave/requests', body),
      dataRequests: (request: object = {}) => get('/hr/me/data-requests', toQuery(request)),
      // The body holds just the kind; no employee is named.
      requestData: (kind: string) => post('/hr/me/data-requests', { kind }),
      documents: (request: object = {}) => get('/hr/me/documents', toQuery(request)),
      documentLink: (id: Id) => get(path`/hr/me/documents/${id}/link`),
      // Needs a token besides the id and is typed to give a Blob, while documentLink needs the id
      // alone.
      documentBytes: (id: Id, token: string) =>
        get<Blob>(path`/hr/me/documents/${id}`, undefined, tokenDownload(token)),
    },
  }
}
