/*
 * Builds the calls that list, create, read, export and erase beneficiaries and record their
 * services and consents.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/** People and households that a project serves. */
export function projectBeneficiariesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    beneficiaries: {
      // The search is trimmed first and sent as `q`: `list(3, ' north ')` queries `{ projectId: 3,
      // q: 'north' }`. A blank search with no project passes no query.
      list: (projectId?: Id, search = '') => {
        const q = search.trim()
        const query = { ...(projectId && { projectId }), ...(q && { q }) }
        return get('/projects/beneficiaries', projectId || q ? query : undefined)
      },
      create: (body: object) => post('/projects/beneficiaries', body),
      get: (id: Id) => get(path`/projects/beneficiaries/${id}`),
      recordService: (id: Id, service: object) => post(path`/projects/beneficiaries/${id}/services`, service),
      recordConsent: (id: Id, consent: object) => post(path`/projects/beneficiaries/${id}/consents`, consent),
      // Needs the beneficiary and the consent id together, since the consent is addressed beneath
      // its beneficiary.
      withdrawConsent: (id: Id, consentId: Id, body: object = {}) =>
        post(path`/projects/beneficiaries/${id}/consents/${consentId}/withdraw`, body),
      exportData: (id: Id) => get(path`/projects/beneficiaries/${id}/export`),
      erase: (id: Id) => post(path`/projects/beneficiaries/${id}/erase`),
    },
  }
}
