/** A raw request body, sent without encoding. */
export type FileBytes = Blob | ArrayBuffer | ArrayBufferView

export const UPLOAD_TIMEOUT_MS = 120_000

/** Header values are plain ASCII, so the name is encoded. */
export const fileNameHeader = (name: string) => ({ 'X-File-Name': encodeURIComponent(name) })

/** The name of a file that has one; bytes and plain blobs have none. */
export const nameOfFile = (file: FileBytes) => ('name' in file && typeof file.name === 'string' ? file.name : undefined)
