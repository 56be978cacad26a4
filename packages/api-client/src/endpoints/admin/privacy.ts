/*
 * Binds the admin routes for personal data requests to one transport, from listing and creating
 * them to exporting a copy. Queueing the copy, requesting its download and downloading it are
 * separate calls, and nothing here orders them or waits between them.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import type { Paging } from '../queries'
import { verbs } from '../verbs'

export function adminPrivacyEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** Requests of people about their personal data. */
    privacy: {
      // includeClosed goes out as the string 'true' for a strict true; false and absent both
      // become undefined.
      requests: ({ includeClosed, page, pageSize }: Paging & { includeClosed?: boolean } = {}) =>
        get('/admin/privacy/requests', { includeClosed: includeClosed === true ? 'true' : undefined, page, pageSize }),
      show: (requestId: Id) => get(path`/admin/privacy/requests/${requestId}`),
      create: (body: object) => post('/admin/privacy/requests', body),
      queueCopy: (requestId: Id) => post(path`/admin/privacy/requests/${requestId}/export`, {}),
      requestDownload: (requestId: Id, body: object) =>
        post(path`/admin/privacy/requests/${requestId}/export/download-request`, body),
      download: (requestId: Id, body: object) =>
        post<Blob>(path`/admin/privacy/requests/${requestId}/export/download`, body, { binary: true }),
    },
  }
}
