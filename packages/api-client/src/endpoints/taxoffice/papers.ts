/*
 * Deals with papers in the tax office: scans, requests for a client's documents, and the pages a
 * client opens by link. Scans take their common calls from the shared shape, and the rest are
 * written out here. Staff calls are keyed by client id, while the link pages are keyed by a code
 * alone.
 */
import type { Transport } from '../../request'
import { type FileBytes, fileNameHeader } from '../files'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function taxofficePapersEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  const { scans } = shapes(transport)
  return {
    /** Scanned papers filed against documents. */
    scans: {
      ...scans('/taxoffice/scans'),
      // Added beside the spread because the shared shape has no way to detach; the base path must
      // match the one given to scans.
      detach: (id: Id) => del(path`/taxoffice/scans/${id}`),
    },
    /** Document requests to the client. */
    uploads: {
      list: (clientId: Id) => get(path`/taxoffice/clients/${clientId}/upload-requests`),
      create: (clientId: Id, body: object) => post(path`/taxoffice/clients/${clientId}/upload-requests`, body),
      addItem: (clientId: Id, requestId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/upload-requests/${requestId}/items`, body),
      send: (clientId: Id, requestId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/upload-requests/${requestId}/sending`, body),
      close: (clientId: Id, requestId: Id) =>
        post(path`/taxoffice/clients/${clientId}/upload-requests/${requestId}/close`),
      // Items are addressed by client and item id, without the request they were added to.
      // Accepting needs no body, but asking again does.
      accept: (clientId: Id, itemId: Id) => post(path`/taxoffice/clients/${clientId}/upload-items/${itemId}/accept`),
      askAgain: (clientId: Id, itemId: Id, body: object) =>
        post(path`/taxoffice/clients/${clientId}/upload-items/${itemId}/ask-again`, body),
      file: (clientId: Id, fileId: Id) =>
        get<Blob>(path`/taxoffice/clients/${clientId}/upload-files/${fileId}`, undefined, { binary: true }),
      // Sends the raw file as the body, so its name travels in a header. The timeout is 120
      // seconds, twice the 60 that the shared scan upload allows.
      addFileForClient: (clientId: Id, itemId: Id, file: FileBytes, fileName: string) =>
        post(path`/taxoffice/clients/${clientId}/upload-items/${itemId}/files`, file, {
          headers: fileNameHeader(fileName),
          timeoutMs: 120_000,
        }),
    },
    clientLinks: {
      revoke: (clientId: Id, linkId: Id) => post(path`/taxoffice/clients/${clientId}/client-links/${linkId}/revoke`),
    },
    /** The pages a client opens from a link. */
    clientLink: {
      view: (code: string) => get(path`/public/taxoffice/${code}`),
      sign: (code: string, body: object) => post(path`/public/taxoffice/${code}/sign`, body),
      // Matches addFileForClient in body, header and timeout, but the code takes the place of the
      // client's id in the path.
      upload: (code: string, itemId: Id, file: FileBytes, fileName: string) =>
        post(path`/public/taxoffice/${code}/items/${itemId}/files`, file, {
          headers: fileNameHeader(fileName),
          timeoutMs: 120_000,
        }),
    },
  }
}
