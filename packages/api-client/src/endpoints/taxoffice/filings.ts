/*
 * Maps the life of a client's filing to requests, from raising and preparing to submission,
 * decision, payment and archive, together with notices and appeals. Each step is a POST to its own
 * path beneath the filing, and this code neither orders nor checks them. Notices and appeals are
 * addressed by client and their own id, so no filing id appears in those paths.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function taxofficeFilingsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    filings: {
      list: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/filings`),
      // Reads a path beside the filings, not below them, so it can't clash with a filing's id.
      calendar: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/filing-calendar`),
      raise: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/filings`, body),
      // Preparing and reviewing carry no details beyond the ids, while submission, approval and
      // the authority's decision each take a body.
      markPrepared: (clientId: Id, filingId: Id) =>
        post(path`/taxoffice/clients/${clientId}/filings/${filingId}/prepared`),
      markReviewed: (clientId: Id, filingId: Id) =>
        post(path`/taxoffice/clients/${clientId}/filings/${filingId}/reviewed`),
      submit: (clientId: Id, filingId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/filings/${filingId}/submission`, body),
      approve: (clientId: Id, filingId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/filings/${filingId}/approval`, body),
      // A separate path from approve above, so the two outcomes are posted independently.
      recordAuthorityDecision: (clientId: Id, filingId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/filings/${filingId}/authority-decision`, body),
      archive: (clientId: Id, filingId: Id) => post(path`/taxoffice/clients/${clientId}/filings/${filingId}/archive`),
      reopen: (clientId: Id, filingId: Id) => post(path`/taxoffice/clients/${clientId}/filings/${filingId}/reopening`),
      payable: (clientId: Id, filingId: Id) => get(path`/taxoffice/clients/${clientId}/filings/${filingId}/payable`),
      // Shares its path with payable; GET reads the amount record and POST writes it. Payments go
      // to another path through pay.
      setPayable: (clientId: Id, filingId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/filings/${filingId}/payable`, body),
      pay: (clientId: Id, filingId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/filings/${filingId}/payments`, body),
    },
    notices: {
      get: (clientId: Id, noticeId: Id) => get(path`/taxoffice/clients/${clientId}/notices/${noticeId}`),
      // Adds to a notice that already has an id; the notice itself is read with get.
      addEntry: (clientId: Id, noticeId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/notices/${noticeId}/entries`, body),
    },
    appeals: {
      list: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/appeals`),
      file: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/appeals`, body),
      // Sends no body, in contrast to decide, which posts the decision's details to its own path.
      review: (clientId: Id, appealId: Id) => post(path`/taxoffice/clients/${clientId}/appeals/${appealId}/review`),
      decide: (clientId: Id, appealId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/appeals/${appealId}/decision`, body),
      addDocument: (clientId: Id, appealId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/appeals/${appealId}/documents`, body),
    },
  }
}
