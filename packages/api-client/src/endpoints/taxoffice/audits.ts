/*
 * Maps the steps of a client's audit to requests, from opening through findings and responses to
 * closure. Steps are POSTs to a path named after the step, and this code does not check their
 * order. Audit calls need both the client's and the audit's id.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function taxofficeAuditsEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  return {
    audits: {
      list: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/audits`),
      get: (clientId: Id, auditId: Id) => get(path`/taxoffice/clients/${clientId}/audits/${auditId}`),
      open: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/audits`, body),
      start: (clientId: Id, auditId: Id) => post(path`/taxoffice/clients/${clientId}/audits/${auditId}/start`),
      // Sends no body, so a caller can't choose single findings here; the request names the whole
      // audit.
      issueFindings: (clientId: Id, auditId: Id) =>
        post(path`/taxoffice/clients/${clientId}/audits/${auditId}/issued-findings`),
      markResponded: (clientId: Id, auditId: Id) =>
        post(path`/taxoffice/clients/${clientId}/audits/${auditId}/responses`),
      close: (clientId: Id, auditId: Id) => post(path`/taxoffice/clients/${clientId}/audits/${auditId}/closure`),
      assignAuditor: (clientId: Id, auditId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/audits/${auditId}/auditors`, body),
      // Takes the auditor's id as a third key, and is the one call in this group that uses DELETE.
      revokeAuditor: (clientId: Id, auditId: Id, auditorId: Id) =>
        del(path`/taxoffice/clients/${clientId}/audits/${auditId}/auditors/${auditorId}`),
      // Findings are addressed directly under the client, without the audit's id: client 7 and
      // finding 4 give /taxoffice/clients/7/findings/4/response.
      respondToFinding: (clientId: Id, findingId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/findings/${findingId}/response`, body),
      decideFinding: (clientId: Id, findingId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/findings/${findingId}/decision`, body),
    },
  }
}
