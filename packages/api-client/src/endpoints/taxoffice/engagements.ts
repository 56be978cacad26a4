/*
 * Covers a client's engagements with the letters and fees that belong to them, plus letter
 * templates that are not tied to a client. Letters and fees are listed and created under an
 * engagement, but later calls address them by client and own id. A caller therefore has to keep
 * the letter's or fee's id, not the engagement's, to go on. The order of steps is not checked
 * here.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function taxofficeEngagementsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    engagements: {
      list: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/engagements`),
      get: (clientId: Id, engagementId: Id) => get(path`/taxoffice/clients/${clientId}/engagements/${engagementId}`),
      create: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/engagements`, body),
      // Names the engagement alone and sends no body; sending a letter, further below, does take
      // one.
      send: (clientId: Id, engagementId: Id) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/sending`),
      sign: (clientId: Id, engagementId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/signature`, body),
      activate: (clientId: Id, engagementId: Id) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/activation`),
      complete: (clientId: Id, engagementId: Id) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/completion`),
      terminate: (clientId: Id, engagementId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/termination`, body),
      // Links an existing filing by putting its id in the path, so no body is needed.
      coverFiling: (clientId: Id, engagementId: Id, filingId: Id) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/filings/${filingId}`),
    },
    letterTemplates: {
      list: () => get('/taxoffice/letter-templates'),
      create: (body: object) => post('/taxoffice/letter-templates', body),
      // Templates are addressed without a client id, so a change applies to the template itself
      // and not to one client's letter.
      update: (id: Id, changes: object) => post(path`/taxoffice/letter-templates/${id}`, changes),
      archive: (id: Id) => post(path`/taxoffice/letter-templates/${id}/archive`),
    },
    letters: {
      list: (clientId: Id, engagementId: Id) =>
        get(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/letters`),
      create: (clientId: Id, engagementId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/letters`, body),
      // The engagement drops out of the path once the letter exists: creating under client 7 and
      // engagement 3 posts to /taxoffice/clients/7/engagements/3/letters, and changing letter 9
      // posts to /taxoffice/clients/7/letters/9.
      update: (clientId: Id, letterId: Id, changes: object) =>
        post(path`/taxoffice/clients/${clientId}/letters/${letterId}`, changes),
      send: (clientId: Id, letterId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/letters/${letterId}/sending`, body),
      withdraw: (clientId: Id, letterId: Id) =>
        post(path`/taxoffice/clients/${clientId}/letters/${letterId}/withdrawal`),
      signed: (clientId: Id, letterId: Id) => get(path`/taxoffice/clients/${clientId}/letters/${letterId}/signed`),
      // Asks for the answer as a binary Blob; the undefined before the options stands for an empty
      // query. Use signed above for the same letter as data.
      signedPdf: (clientId: Id, letterId: Id) =>
        get<Blob>(path`/taxoffice/clients/${clientId}/letters/${letterId}/signed/pdf`, undefined, { binary: true }),
      sendSignedCopy: (clientId: Id, letterId: Id) =>
        post(path`/taxoffice/clients/${clientId}/letters/${letterId}/signed-copy`),
    },
    fees: {
      list: (clientId: Id, engagementId: Id) =>
        get(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/fees`),
      create: (clientId: Id, engagementId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/engagements/${engagementId}/fees`, body),
      // Like letters, a fee is reached by client and fee id from here on. Issuing sends no body,
      // while voiding, drafting for accounting and setting tax each need one.
      issue: (clientId: Id, feeId: Id) => post(path`/taxoffice/clients/${clientId}/fees/${feeId}/issue`),
      void: (clientId: Id, feeId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/fees/${feeId}/void`, body),
      toAccounting: (clientId: Id, feeId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/fees/${feeId}/accounting-draft`, body),
      setTax: (clientId: Id, feeId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/fees/${feeId}/tax`, body),
    },
  }
}
