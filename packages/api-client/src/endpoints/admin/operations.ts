/*
 * Builds the calls for the operator's tasks, projects and approvals, and for employees,
 * departments and objectives. Nearly all of them come from the shared collection helper.
 */
import type { Transport } from '../../request'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function adminOperationsEndpoints(transport: Transport) {
  const { get } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    operations: {
      tasks: collection('/admin/operations/tasks', ['list', 'create', 'update']),
      projects: collection('/admin/operations/projects', ['list', 'create', 'update']),
      approvals: () => get('/admin/operations/approvals'),
    },
    team: {
      employees: collection('/admin/team/employees', ['list', 'create', 'update']),
      departments: {
        // Written out for its one filter, which is sent as the string 'true' or left out; false is
        // never sent.
        list: ({ includeArchived }: { includeArchived?: boolean } = {}) =>
          get('/admin/team/departments', includeArchived ? { includeArchived: 'true' } : {}),
        ...collection('/admin/team/departments', ['create', 'update']),
      },
      objectives: collection('/admin/team/objectives', ['list', 'create', 'update']),
    },
  }
}
