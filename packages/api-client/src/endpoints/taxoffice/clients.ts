/*
 * Covers the tax office's clients and what hangs directly on them: tax accounts, the taxpayer's
 * record, compliance and invoices. Nearly all calls start from a client id, and each group returns
 * plain request functions with no shared state. Changes, closures and removals are sent as POST,
 * so the path tells them apart, not the verb.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function taxofficeClientsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    // Sits at the top level beside the groups, and leaves today undefined when the caller gives
    // none.
    summary: (today?: string) => get('/taxoffice/summary', { today }),

    desk: {
      overview: () => get('/taxoffice/desk-overview'),
    },
    clients: {
      list: () => get('/taxoffice/clients'),
      contacts: (request: object = {}) => get('/taxoffice/client-contacts', toQuery(request)),
      get: (clientId: Id) => get(path`/taxoffice/clients/${clientId}`),
      create: (body: object) => post('/taxoffice/clients', body),
    },
    taxAccounts: {
      list: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/tax-accounts`),
      open: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/tax-accounts`, body),
      // Posts the changes to the account's own path. Closing is a separate call with its own body,
      // on the closure path below it.
      update: (clientId: Id, accountId: Id, changes: object) =>
        post(path`/taxoffice/clients/${clientId}/tax-accounts/${accountId}`, changes),
      close: (clientId: Id, accountId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/tax-accounts/${accountId}/closure`, body),
    },
    taxpayer: {
      get: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/taxpayer`),
      saveIdentity: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/taxpayer/identity`, body),
      addIncomeSource: (clientId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/taxpayer/income-sources`, body),
      // Removal is a POST to a path of its own and carries no body, whereas ceaseParty below needs
      // one.
      removeIncomeSource: (clientId: Id, sourceId: Id) =>
        post(path`/taxoffice/clients/${clientId}/taxpayer/income-sources/${sourceId}/removal`),
      addParty: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/taxpayer/parties`, body),
      ceaseParty: (clientId: Id, partyId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/taxpayer/parties/${partyId}/cessation`, body),
    },
    compliance: {
      get: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/compliance`),
    },
    invoices: {
      // The request has no default here, unlike in contacts above, so callers with no filters must
      // still pass an empty object.
      list: (clientId: Id, request: object) => get(path`/taxoffice/clients/${clientId}/invoices`, toQuery(request)),
      // Accepting sends only the two ids; correcting the same invoice takes a body.
      accept: (clientId: Id, invoiceId: Id) =>
        post(path`/taxoffice/clients/${clientId}/invoices/${invoiceId}/acceptance`),
      correct: (clientId: Id, invoiceId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/invoices/${invoiceId}/correction`, body),
    },
  }
}
