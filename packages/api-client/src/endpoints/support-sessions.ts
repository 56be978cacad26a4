/*
 * Covers support visits from two sides over separate paths. The company's calls name a visit by
 * its own id, while the operators' calls name the customer.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

/** Visits of the platform's support to this company, as the company sees them. */
export function supportSessionsEndpoints(transport: Transport) {
  const { get, post, put } = verbs(transport)
  return {
    list: () => get('/support-sessions'),
    end: (id: Id) => post(path`/support-sessions/${id}/end`),
    saveSettings: (requireApproval: boolean) => put('/support-sessions/settings', { requireApproval }),
    // A missing or empty scope sends an empty object, so the field is absent instead of blank:
    // approve(5) posts {} and approve(5, 'read') posts { scope: 'read' }.
    approve: (id: Id, scope?: string) => post(path`/support-sessions/${id}/approve`, scope ? { scope } : {}),
    decline: (id: Id) => post(path`/support-sessions/${id}/decline`),
    revoke: (id: Id) => post(path`/support-sessions/${id}/revoke`),
  }
}

/** The same visits, as the platform's operators start and end them. */
export function adminSupportSessionsEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  return {
    supportSessions: {
      start: (customerId: Id, body: object) => post(path`/admin/customers/${customerId}/support-session`, body),
      enter: (customerId: Id) => post(path`/admin/customers/${customerId}/support-session/enter`),
      list: (customerId: Id) => get(path`/admin/customers/${customerId}/support-sessions`),
      // Takes the customer's id, not a visit's, and uses DELETE on the singular path that start
      // posts to. The company's own end call posts to a visit by its id.
      end: (customerId: Id) => del(path`/admin/customers/${customerId}/support-session`),
    },
  }
}
