export type { FetchBytes } from './bytes'
export { FileChip } from './file-chip'
export { MessageAttachment } from './inline-image'
