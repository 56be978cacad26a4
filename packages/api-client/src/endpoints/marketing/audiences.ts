/*
 * Manages marketing audiences with their members and imports, as well as contacts, consent and two
 * kinds of stop. An import is previewed and committed under its audience, but its rows are read by
 * the import's own id. Consent is kept by contact id, while a suppression is lifted by email
 * address.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function marketingAudiencesEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    audiences: {
      ...collection('/marketing/audiences', ['list', 'create', 'update']),
      // This takes a query beside the id, so get is absent from the collection list above. If it
      // were listed there too, this later key would replace it.
      get: (id: Id, request: object = {}) => get(path`/marketing/audiences/${id}`, toQuery(request)),
      // A string is taken as a contact id, so 'c7' is posted as { contactId: 'c7' }; an object
      // goes out unchanged.
      addMember: (id: Id, member: string | object) =>
        post(path`/marketing/audiences/${id}/members`, typeof member === 'string' ? { contactId: member } : member),
      removeMember: (audienceId: Id, memberId: Id) => del(path`/marketing/audiences/${audienceId}/members/${memberId}`),
      // Preview and commit take the same arguments and differ in the path alone. Nothing here
      // carries a preview over to the commit, so the caller has to pass a body to both.
      previewImport: (id: Id, body: object) => post(path`/marketing/audiences/${id}/imports/preview`, body),
      commitImport: (id: Id, body: object) => post(path`/marketing/audiences/${id}/imports`, body),
      imports: (id: Id, request: object = {}) => get(path`/marketing/audiences/${id}/imports`, toQuery(request)),
    },
    imports: {
      columns: (body: object) => post('/marketing/imports/columns', body),
      rows: (importId: Id, request: object = {}) => get(path`/marketing/imports/${importId}/rows`, toQuery(request)),
      crmTags: () => get('/marketing/crm-tags'),
      /** A sample import file in that language. */
      sample: (lang?: string) => get<Blob>('/marketing/imports/sample', { lang }, { binary: true }),
    },
    contacts: {
      list: (request: object = {}) => get('/marketing/contacts', toQuery(request)),
      facets: () => get('/marketing/contacts/facets'),
    },
    consent: {
      wordings: (request: object = {}) => get('/marketing/consent/wordings', toQuery(request)),
      createWording: (body: object) => post('/marketing/consent/wordings', body),
      updateWording: (id: Id, changes: object) => patch(path`/marketing/consent/wordings/${id}`, changes),
      standing: (contactId: Id) => get(path`/marketing/consent/contacts/${contactId}`),
      grant: (contactId: Id, body: object) => post(path`/marketing/consent/contacts/${contactId}/grant`, body),
      // The body may be left out and is then {}, whereas grant requires one.
      withdraw: (contactId: Id, body: object = {}) =>
        post(path`/marketing/consent/contacts/${contactId}/withdraw`, body),
    },
    suppressions: {
      list: (request: object = {}) => get('/marketing/suppressions', toQuery(request)),
      suppress: (body: object) => post('/marketing/suppressions', body),
      lift: (email: string) => post('/marketing/suppressions/lift', { email }),
    },
    phoneStops: {
      // The request is required here, unlike in suppressions.list, where it defaults to {}.
      list: (request: object) => get('/marketing/phone-stops', toQuery(request)),
      add: (body: object) => post('/marketing/phone-stops', body),
      lift: (body: object) => post('/marketing/phone-stops/lift', body),
    },
  }
}
