/*
 * Binds the contact routes to one transport and returns them as plain functions, with attachments
 * in a nested group. Contact attachments are listed, added and removed under their contact, while
 * link and download name the attachment alone.
 */
import type { PagedList } from '../records/list'
import type { ContactEntry, NewContact } from '../records/platform'
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type FileBytes, ownNameHeader, tokenDownload } from './files'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function contactsEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    directory: (params: object = {}) => get('/contacts/directory', toQuery(params)),
    list: (params: object = {}) => get<PagedList<ContactEntry>>('/contacts', toQuery(params)),
    get: (id: Id) => get(path`/contacts/${id}`),
    create: (contact: NewContact) => post<ContactEntry>('/contacts', contact),
    update: (id: Id, changes: object) => patch(path`/contacts/${id}`, changes),
    remove: (id: Id) => del(path`/contacts/${id}`),

    attachments: {
      list: (contactId: Id) => get(path`/contacts/${contactId}/attachments`),
      // The name header goes out even for bytes that have no name, because `ownNameHeader` falls
      // back to an empty one.
      upload: (contactId: Id, file: FileBytes) =>
        post(path`/contacts/${contactId}/attachments`, file, { headers: ownNameHeader(file), timeoutMs: 30_000 }),
      remove: (contactId: Id, attachmentId: Id) => del(path`/contacts/${contactId}/attachments/${attachmentId}`),
      link: (attachmentId: Id) => get(path`/contacts/attachments/${attachmentId}/link`),
      // Needs the token that `link` grants; `undefined` fills the query slot so that the header
      // and binary options land in the third.
      download: (attachmentId: Id, token: string) =>
        get<Blob>(path`/contacts/attachments/${attachmentId}`, undefined, tokenDownload(token)),
    },
  }
}
