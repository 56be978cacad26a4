/*
 * Builds the calls that manage who belongs to the company and what they may do. List requests pass
 * through `toQuery`, ids go into the path, and the rest goes into the body. Users, roles,
 * auditors, groups and administrators each have their own paths, but ids cross between them: a
 * department is applied to a role, and admin access and ownership are given by user id.
 */
import type { PagedList } from '../../records/list'
import type { PersonEntry } from '../../records/platform'
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/** People and what they may do: users, roles, departments, auditors, groups and administrators. */
export function peopleCalls(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  return {
    // Only this call names its result type; the others here leave the type parameter of `get` at
    // its default.
    people: (request: object = {}) => get<PagedList<PersonEntry>>('/tenants/current/people', toQuery(request)),
    users: (request: object = {}) => get('/tenants/current/users', toQuery(request)),
    inviteUser: (body: object) => post('/tenants/current/users', body),
    updateUser: (id: Id, changes: object) => patch(path`/tenants/current/users/${id}`, changes),
    // The value is wrapped under its own name in the body, so it does not become part of the path.
    setInitialPassword: (id: Id, initialPassword: string) =>
      post(path`/tenants/current/users/${id}/initial-password`, { initialPassword }),
    disableUser: (id: Id) => post(path`/tenants/current/users/${id}/disable`),
    // The options are handed to `del` as its second argument, and are an empty object when left
    // out.
    deleteUser: (id: Id, options: object = {}) => del(path`/tenants/current/users/${id}`, options),
    deletedUsers: () => get('/tenants/current/deleted-users'),
    // A deleted user is addressed under deleted-users, not users. `reactivateUser` is the call
    // that stays on the users path, next to `disableUser`.
    restoreUser: (id: Id) => post(path`/tenants/current/deleted-users/${id}/restore`),
    reactivateUser: (id: Id) => post(path`/tenants/current/users/${id}/reactivate`),
    resendInvitation: (id: Id) => post(path`/tenants/current/users/${id}/resend-invitation`),

    roles: () => get('/tenants/current/roles'),
    saveRole: (role: object) => post('/tenants/current/roles', role),
    decideRoleRecommendation: (id: Id, key: string, decision: string) =>
      post(path`/tenants/current/roles/${id}/recommendation`, { key, decision }),
    deleteRole: (id: Id) => del(path`/tenants/current/roles/${id}`),
    grantablePermissions: () => get('/tenants/current/permissions'),
    departments: () => get('/tenants/current/departments'),
    // The id is that of the role, not of the department, which goes into the body as a string.
    applyDepartment: (roleId: Id, department: string) =>
      post(path`/tenants/current/roles/${roleId}/department`, { department }),
    createDepartment: (body: object) => post('/tenants/current/departments', body),

    auditors: () => get('/tenants/current/auditors'),
    addAuditor: (body: object) => post('/tenants/current/auditors', body),
    // The date is passed on as the string given; nothing here parses or checks it.
    extendAuditor: (id: Id, endDate: string) => post(path`/tenants/current/auditors/${id}/extend`, { endDate }),
    endAuditor: (id: Id) => post(path`/tenants/current/auditors/${id}/end`),

    groupDirectory: () => get('/tenants/current/groups'),
    groupMembers: (id: Id) => get(path`/tenants/current/groups/${id}/members`),
    // The list is sent as given, and nothing here adds it to the members that `groupMembers`
    // returns.
    setGroupMembers: (id: Id, userIds: string[]) => put(path`/tenants/current/groups/${id}/members`, { userIds }),
    groupApps: (id: Id) => get(path`/tenants/current/groups/${id}/apps`),
    setGroupApps: (id: Id, apps: string[]) => put(path`/tenants/current/groups/${id}/apps`, { apps }),
    groupLimits: (id: Id) => get(path`/tenants/current/groups/${id}/limits`),
    // The limits are wrapped here, so pass the bare object; passing { limits: ... } would nest it
    // twice.
    setGroupLimits: (id: Id, limits: object) => put(path`/tenants/current/groups/${id}/limits`, { limits }),

    grantableAdminSections: () => get('/tenants/current/admin-sections'),
    adminAccess: () => get('/tenants/current/admin-access'),
    // The user is named in the path and the sections in the body, whereas `transferOwnership` puts
    // the user in the body because its path has no id.
    setAdminAccess: (userId: Id, sections: string[]) =>
      put(path`/tenants/current/admin-access/${userId}`, { sections }),
    transferOwnership: (userId: Id) => put('/tenants/current/owner', { userId }),
  }
}
