/*
 * Builds the outreach calls: settings, contacts, stop list, templates, media, audience and
 * campaigns. Calls written out here use get and post from verbs, while media and part of campaigns
 * come from the helpers in shapes, bound to the same transport. Updates and deletions go out as
 * POSTs to routes ending in /update, /delete or /erase, since no other verb is taken from verbs.
 * Nothing is kept between calls, so a caller holds the ids itself.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { joined } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

/**
 * Each of the five filters is optional and holds a list of strings, so a misspelt filter name in
 * an object literal fails to compile.
 */
type AudienceFilter = Partial<Record<'tags' | 'businessTypes' | 'countries' | 'languages' | 'sources', string[]>>

export function adminProspectingEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, chunkedMedia } = shapes(transport)
  return {
    /** The platform's own outreach to prospective customers. */
    prospecting: {
      overview: () => get('/admin/prospecting/overview'),
      settings: {
        get: () => get('/admin/prospecting/settings'),
        save: (body: object) => post('/admin/prospecting/settings', body),
        // No body is sent, but the undefined must stay, or the timeout object would be posted as
        // the body.
        readMailbox: () => post('/admin/prospecting/settings/read-mailbox', undefined, { timeoutMs: 120_000 }),
      },
      contacts: {
        list: (query: Query = {}) => get('/admin/prospecting/contacts', query),
        add: (body: object) => post('/admin/prospecting/contacts', body),
        update: (id: Id, changes: object) => post(path`/admin/prospecting/contacts/${id}/update`, changes),
        correctAddress: (id: Id, email: string) =>
          post(path`/admin/prospecting/contacts/${id}/correct-address`, { email }),
        erase: (id: Id) => post(path`/admin/prospecting/contacts/${id}/erase`),
        exportCsv: (query: Query = {}) => get<Blob>('/admin/prospecting/contacts/export', query, { binary: true }),
        // Preview and commit are two independent requests. The commit sends the body it is given
        // and takes nothing from an earlier preview, so the caller must supply the full data both
        // times.
        previewImport: (body: object) =>
          post('/admin/prospecting/contacts/import/preview', body, { timeoutMs: 120_000 }),
        commitImport: (body: object) => post('/admin/prospecting/contacts/import', body, { timeoutMs: 120_000 }),
        importRows: (importId: Id, query: Query = {}) => get(path`/admin/prospecting/imports/${importId}/rows`, query),
        pullWebsite: () => post('/admin/prospecting/contacts/pull-website'),
        pullCustomers: () => post('/admin/prospecting/contacts/pull-customers', undefined, { timeoutMs: 120_000 }),
      },
      stopList: {
        list: (query: Query = {}) => get('/admin/prospecting/stop-list', query),
        add: (email: string, note: string) => post('/admin/prospecting/stop-list', { email, note }),
        lift: (email: string) => post('/admin/prospecting/stop-list/lift', { email }),
      },
      templates: {
        list: (locale?: string) => get('/admin/prospecting/templates', { locale }),
        save: (body: object) => post('/admin/prospecting/templates', body),
        remove: (id: Id) => post(path`/admin/prospecting/templates/${id}/delete`),
      },
      preview: (body: object) => post('/admin/prospecting/preview', body),
      media: chunkedMedia('/admin/prospecting/media'),
      aiDraft: (brief: string, locale: string) =>
        post('/admin/prospecting/ai-draft', { brief, locale }, { timeoutMs: 120_000 }),
      // The lists are joined one by one before they enter the query. Unlike the list calls there
      // is no default argument, so a caller without filters must pass {}; destructuring undefined
      // would throw.
      audience: ({ tags, businessTypes, countries, languages, sources }: AudienceFilter) =>
        get('/admin/prospecting/audience', {
          tags: joined(tags),
          businessTypes: joined(businessTypes),
          countries: joined(countries),
          languages: joined(languages),
          sources: joined(sources),
        }),
      campaigns: {
        // list is written by hand to accept a free query. The spread comes after it, so a member
        // named list coming from collection would replace this one.
        list: (query: Query = {}) => get('/admin/prospecting/campaigns', query),
        ...collection('/admin/prospecting/campaigns', ['get', 'create']),
        update: (id: Id, changes: object) => post(path`/admin/prospecting/campaigns/${id}/update`, changes),
        remove: (id: Id) => post(path`/admin/prospecting/campaigns/${id}/delete`),
        sendTest: (id: Id) => post(path`/admin/prospecting/campaigns/${id}/test`, undefined, { timeoutMs: 60_000 }),
        // A missing or empty scheduledAt posts {}, so the key is absent rather than blank;
        // '2030-01-01T09:00' would post { scheduledAt: '2030-01-01T09:00' }.
        send: (id: Id, scheduledAt?: string) =>
          post(path`/admin/prospecting/campaigns/${id}/send`, scheduledAt ? { scheduledAt } : {}),
        cancel: (id: Id) => post(path`/admin/prospecting/campaigns/${id}/cancel`),
        recipients: (id: Id, query: Query = {}) => get(path`/admin/prospecting/campaigns/${id}/recipients`, query),
        exportCsv: (id: Id, filter?: string) =>
          get<Blob>(path`/admin/prospecting/campaigns/${id}/recipients/export`, { filter }, { binary: true }),
      },
    },
  }
}
