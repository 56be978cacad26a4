/*
 * Builds the calls for the company's security overview, its MFA policy and activity log, and the
 * sign-in security of single users. Reads take their filters through `toQuery`. The actions on a
 * user, such as resetting MFA or revoking sessions, are POSTs without a body, so the user id in
 * the path is their whole input.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function securityCalls(transport: Transport) {
  const { get, post, put } = verbs(transport)
  return {
    securityOverview: (request: object = {}) => get('/tenants/current/security', toQuery(request)),
    mfaPolicy: () => get('/tenants/current/mfa-policy'),
    saveMfaPolicy: (policy: object) => put('/tenants/current/mfa-policy', policy),
    userSecurity: (id: Id) => get(path`/tenants/current/users/${id}/security`),
    // The id picks the user through the path, while the request only becomes the query, so an id
    // among the filters does not change whose log is read.
    userSignInLog: (id: Id, request: object = {}) =>
      get(path`/tenants/current/users/${id}/sign-in-log`, toQuery(request)),
    /** Here the request's own `entityType` wins over the one among its filters. */
    activityLog: (request: { entityType?: string; filters?: object } & Record<string, unknown> = {}) =>
      get('/tenants/current/audit-log', {
        ...toQuery(request),
        ...(request.entityType && { entityType: request.entityType }),
      }),
    resetUserMfa: (id: Id) => post(path`/tenants/current/users/${id}/mfa-reset`),
    sendUserPasswordReset: (id: Id) => post(path`/tenants/current/users/${id}/password-reset`),
    revokeUserSessions: (id: Id) => post(path`/tenants/current/users/${id}/sessions/revoke`),
    unlockUser: (id: Id) => post(path`/tenants/current/users/${id}/unlock`),
  }
}
