/** A raw request body, sent without encoding. */
export type FileBytes = Blob | ArrayBuffer | ArrayBufferView

export const UPLOAD_TIMEOUT_MS = 120_000

/** Header values are plain ASCII, so the name is encoded. */
export const fileNameHeader = (name: string) => ({ 'X-File-Name': encodeURIComponent(name) })

/** The name of a file that has one; bytes and plain blobs have none. */
export const nameOfFile = (file: FileBytes) => ('name' in file && typeof file.name === 'string' ? file.name : undefined)

export const ownNameHeader = (file: FileBytes) => fileNameHeader(nameOfFile(file) ?? '')

/** The options of a download that a `link` call has granted. */
export const tokenDownload = (token: string) => ({
  headers: { 'X-Download-Token': token },
  binary: true,
  timeoutMs: 30_000,
})
