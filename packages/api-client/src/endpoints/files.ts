import { wholeCharacters } from '@velto/core/cut-text'

/** A raw request body, sent without encoding. */
export type FileBytes = Blob | ArrayBuffer | ArrayBufferView

export const UPLOAD_TIMEOUT_MS = 120_000

/** The longest header value that the desktop host lets through. */
export const MAX_HEADER = 1024

/** Header values are plain ASCII, so the name is encoded. A long one in Cyrillic or Chinese loses its last words. */
export function fileNameHeader(name: string) {
  const ending = /\.\w{1,10}$/.exec(name)?.[0] ?? ''
  let stem = name.slice(0, name.length - ending.length)
  while (encodeURIComponent(stem + ending).length > MAX_HEADER) stem = wholeCharacters(stem, stem.length - 1)
  return { 'X-File-Name': encodeURIComponent(stem + ending) }
}

/** The name of a file that has one; bytes and plain blobs have none. */
export const nameOfFile = (file: FileBytes) => ('name' in file && typeof file.name === 'string' ? file.name : undefined)

export const ownNameHeader = (file: FileBytes) => fileNameHeader(nameOfFile(file) ?? '')

/** The options of a download that a `link` call has granted. */
export const tokenDownload = (token: string) => ({
  headers: { 'X-Download-Token': token },
  binary: true,
  timeoutMs: 30_000,
})
