/*
 * Lists, uploads, links and downloads HR documents. An upload uses the request body for the file
 * itself, so its details travel as headers.
 */
import type { Transport } from '../../request'
import { type FileBytes, ownNameHeader, tokenDownload } from '../files'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

interface DocumentMeta {
  title: string
  kind: string
  employeeId?: string | null
  expiresOn?: string | null
  containsPersonalData: boolean
}

/**
 * Header values can't hold arbitrary Unicode, so the title is percent-encoded: 'Café' becomes
 * 'Caf%C3%A9'. A null or missing employee or expiry date becomes an empty header value, and the
 * boolean is spelled out as text.
 */
const documentHeaders = ({ title, kind, employeeId, expiresOn, containsPersonalData }: DocumentMeta) => ({
  'X-Document-Title': encodeURIComponent(title),
  'X-Document-Kind': kind,
  'X-Employee-Id': employeeId ?? '',
  'X-Expires-On': expiresOn ?? '',
  'X-Contains-Personal-Data': containsPersonalData ? 'true' : 'false',
})

export function hrDocumentsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    documents: {
      ...collection('/hr/documents', ['list', 'remove']),
      // The file name header is spread last and would win over a metadata header of the same name.
      create: (file: FileBytes, meta: DocumentMeta) =>
        post('/hr/documents', file, {
          headers: { ...documentHeaders(meta), ...ownNameHeader(file) },
          timeoutMs: 30_000,
        }),
      link: (id: Id) => get(path`/hr/documents/${id}/link`),
      // The undefined fills the query position, so that the token options land in the third
      // argument.
      download: (id: Id, token: string) => get<Blob>(path`/hr/documents/${id}`, undefined, tokenDownload(token)),
    },
  }
}
