import { kept } from '../../kept/store'

export interface Upload {
  file: File
  /** Why the upload failed; empty while it is in progress. */
  failure: string
}

const NONE: readonly Upload[] = []

/** Pending and failed uploads, by conversation id. */
export const uploads = kept(NONE)

function replace(conversationId: string, upload: Upload, next: readonly Upload[]): void {
  const left = uploads.of(conversationId).flatMap(held => (held === upload ? next : held))
  uploads.put(conversationId, left.length > 0 ? left : NONE)
}

export const dropUpload = (conversationId: string, upload: Upload): void => replace(conversationId, upload, NONE)

/** `send` resolves to the reason for a failure, or to an empty string. A failed upload stays until it is dropped. */
export async function runUpload(conversationId: string, file: File, send: () => Promise<string>): Promise<void> {
  const upload = { file, failure: '' }
  uploads.put(conversationId, [...uploads.of(conversationId), upload])
  const failure = await send()
  replace(conversationId, upload, failure ? [{ file, failure }] : NONE)
}
