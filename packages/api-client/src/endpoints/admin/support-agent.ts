/*
 * Carries the support agent's flow of diagnosing, approving, running an approved card and
 * reporting the outcome, with a few direct operator fixes beside it. The route for an approved run
 * is worked out by approvedPath from the claim and the card, while the other routes are fixed in
 * this code. The caller passes the approval id on to outcome itself.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'
import { type ApprovedClaim, approvedPath, type Card } from './cards'

export function adminSupportAgentEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** Diagnoses customers' troubles and prepares fixes as cards for an operator to approve. */
    supportAgent: {
      work: (request: object = {}) => get('/admin/support-agent/work', toQuery(request)),
      diagnose: (body: object) => post('/admin/support-agent/diagnose', body),
      approve: (body: object) => post('/admin/support-agent/approvals', body),
      // Being async turns a throw from approvedPath into a rejected promise, so callers handle it
      // like a failed request.
      runApproved: async (claim: ApprovedClaim, inputs: object, card: Card) =>
        post(approvedPath(claim, card), { ...claim.body, ...inputs }),
      // An undefined status disappears when the body becomes JSON, so an outcome can be reported
      // without one.
      outcome: (approvalId: Id, outcome: string, status?: number | string) =>
        post(path`/admin/support-agent/approvals/${approvalId}/outcome`, { outcome, status }),
      reports: {
        list: (ticketId: Id) => get(path`/admin/support-agent/tickets/${ticketId}/reports`),
        save: (ticketId: Id, body: object) => post(path`/admin/support-agent/tickets/${ticketId}/reports`, body),
      },
    },
    operatorFixes: {
      runCompanyUpdates: (customerId: Id) => post(path`/admin/customers/${customerId}/migrations/run`),
      rerunJob: (jobId: Id) => post(path`/admin/automation/jobs/${jobId}/rerun`),
      unlockSignIn: (customerId: Id, userId: Id) => post(path`/admin/customers/${customerId}/users/${userId}/unlock`),
    },
  }
}
