/*
 * Covers the employee record and what hangs on it: personal and statutory details, sign-in seats,
 * contracts, compensation and data requests. The sensitive parts have routes of their own, so the
 * collection calls for an employee are separate from reading or changing those details. Most
 * actions name the record in the URL and put only the extra facts in the body.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hrEmployeesEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    employees: {
      ...collection('/hr/employees', ['list', 'get', 'create', 'update', 'remove']),
      personalDetails: (id: Id) => get(path`/hr/employees/${id}/personal-details`),
      // Uses PATCH, whereas updateStatutory below sends its changes by POST; the two are not
      // interchangeable.
      updatePersonalDetails: (id: Id, changes: object) => patch(path`/hr/employees/${id}/personal-details`, changes),
      // Asks for one field at a time, named in the body and not in the URL.
      revealPersonalDetail: (id: Id, field: string) =>
        post(path`/hr/employees/${id}/personal-details/reveal`, { field }),
      statutory: (id: Id) => get(path`/hr/employees/${id}/statutory`),
      updateStatutory: (id: Id, changes: object) => post(path`/hr/employees/${id}/statutory`, changes),
      orgChart: () => get('/hr/employees/org-chart'),
      linkUser: (id: Id, userId: Id) => post(path`/hr/employees/${id}/link-user`, { userId }),
      // Needs no user id, unlike linkUser, because the employee alone identifies the link.
      unlinkUser: (id: Id) => post(path`/hr/employees/${id}/unlink-user`),
    },
    seats: {
      list: () => get('/hr/seats'),
      /** People with a sign-in seat who are no employee yet. */
      notInHr: () => get('/hr/seats', { view: 'notInHr' }),
      /** Employees still working who have no sign-in seat. */
      employeesWithout: () => get('/hr/seats/employees-without-seat'),
      // The body must say who is brought in, as the URL carries no id.
      bringIn: (body: object) => post('/hr/seats/bring-in', body),
    },
    contracts: {
      // The request has no default, so a caller has to pass an object, even an empty one.
      list: (request: object) => get('/hr/contracts', toQuery(request)),
      create: (body: object) => post('/hr/contracts', body),
      terminate: (id: Id, body: object) => post(path`/hr/contracts/${id}/terminate`, body),
    },
    compensation: {
      // Takes an employee id, not the id of a compensation record. The same goes for the other two
      // calls in this group.
      get: (employeeId: Id) => get(path`/hr/employees/${employeeId}/compensation`),
      update: (employeeId: Id, changes: object) => patch(path`/hr/employees/${employeeId}/compensation`, changes),
      endOfService: (employeeId: Id) => get(path`/hr/employees/${employeeId}/end-of-service`),
    },
    dataRequests: {
      ...collection('/hr/data-requests', ['list', 'get', 'create']),
      fulfil: (id: Id) => post(path`/hr/data-requests/${id}/fulfil`),
      // Rejecting requires a reason, while fulfil sends no body.
      reject: (id: Id, reason: string) => post(path`/hr/data-requests/${id}/reject`, { reason }),
    },
  }
}
