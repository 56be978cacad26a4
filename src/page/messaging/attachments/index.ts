export type { FetchBytes } from './bytes'
export { FileChip } from './file-chip'
export { MAX_FILE_BYTES } from './file-types'
export { MessageAttachment } from './inline-image'
