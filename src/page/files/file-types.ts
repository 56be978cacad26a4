import type { ChatMessage } from '@velto/api-client'
import { File, FileArchive, FileImage, FileSpreadsheet, FileText, type LucideIcon } from 'lucide-react'
import { pictureSize } from './picture-size'

export type PreviewKind = 'image' | 'pdf'

/** Larger pictures are only fetched when somebody opens or saves them. */
export const INLINE_IMAGE_MAX_BYTES = 8 * 1024 * 1024

const IMAGE_PREVIEW_TYPES = new Set(['image/png', 'image/jpeg', 'image/gif', 'image/webp'])
const PRESENTABLE_TYPES = new Set([...IMAGE_PREVIEW_TYPES, 'application/pdf'])
const PDF_SEARCH_BYTES = 1024
/** Above that of any phone's camera at its usual setting. */
const MAX_PICTURE_PIXELS = 2 ** 26
/** That of a 4K screen. Larger frames, decoded again and again, hold up the painting of the whole window. */
const MAX_ANIMATION_PIXELS = 2 ** 23
/** What only the bytes of an animation hold. Any GIF counts as one. */
const ANIMATION_MARKS: Record<string, string> = { 'image/gif': 'GIF8', 'image/png': 'acTL', 'image/webp': 'ANMF' }
const USUAL_HEADER_BYTES = 64 * 1024

export function previewKindOf(contentType: string): PreviewKind | null {
  const type = contentType.split(';', 1)[0]?.trim().toLowerCase() ?? ''
  if (IMAGE_PREVIEW_TYPES.has(type)) return 'image'
  return type === 'application/pdf' ? 'pdf' : null
}

const readBytes = async (blob: Blob) => new Uint8Array(await blob.arrayBuffer())

const SIGNATURES: [type: string, minLength: number, ...parts: [offset: number, text: string][]][] = [
  ['image/png', 8, [0, '\x89PNG']],
  ['image/jpeg', 3, [0, '\xff\xd8\xff']],
  ['image/gif', 6, [0, 'GIF8']],
  ['image/webp', 12, [0, 'RIFF'], [8, 'WEBP']],
]

/** Detects the image type from the file's signature, ignoring the declared type. */
export function sniffImageType(bytes: Uint8Array): string | null {
  const holds = ([offset, text]: [number, string]) =>
    [...text].every((character, at) => bytes[offset + at] === character.charCodeAt(0))
  const found = SIGNATURES.find(([, minLength, ...parts]) => bytes.length >= minLength && parts.every(holds))
  return found?.[0] ?? null
}

/** The image type and the number of pixels as the file's header gives them; nothing is decoded. */
async function measurePicture(bytes: Blob): Promise<{ type: string | null; pixels: number | null }> {
  const head = await readBytes(bytes.slice(0, USUAL_HEADER_BYTES))
  const type = sniffImageType(head)
  const size = type && (pictureSize(type, head) ?? pictureSize(type, await readBytes(bytes)))
  return { type, pixels: size ? size.width * size.height : null }
}

/** A few kilobytes can hold pixels that take gigabytes once they are decoded. */
export const isHugePicture = async (bytes: Blob): Promise<boolean> =>
  ((await measurePicture(bytes)).pixels ?? 0) > MAX_PICTURE_PIXELS

async function isAnimation(type: string, bytes: Blob): Promise<boolean> {
  const mark = ANIMATION_MARKS[type]
  return mark !== undefined && new TextDecoder('latin1').decode(await bytes.arrayBuffer()).includes(mark)
}

/** The blob with its detected image type, or null for a file that can't be shown as a picture. */
export async function pictureOf(bytes: Blob): Promise<Blob | null> {
  const { type, pixels } = await measurePicture(bytes)
  if (!type || pixels === null || pixels > MAX_PICTURE_PIXELS) return null
  if (pixels > MAX_ANIMATION_PIXELS && (await isAnimation(type, bytes))) return null
  return bytes.slice(0, bytes.size, type)
}

export async function looksLikePdf(bytes: Blob): Promise<boolean> {
  const start = await readBytes(bytes.slice(0, PDF_SEARCH_BYTES))
  return String.fromCharCode(...start).includes('%PDF-')
}

export function fileIconOf(contentType: string): LucideIcon {
  if (contentType.startsWith('image/')) return FileImage
  if (contentType.includes('spreadsheet') || contentType === 'text/csv') return FileSpreadsheet
  if (contentType === 'application/zip') return FileArchive
  const isDocument =
    contentType === 'application/pdf' || contentType.startsWith('text/') || contentType.includes('word')
  return isDocument ? FileText : File
}

/** Whether the person can show this message's file to a call: it is their own, and a picture or a PDF. */
export function canPresent({ deleted, kind, attachment, authorUserId }: ChatMessage, myId: string | null): boolean {
  const isOwnFile = !deleted && kind === 'file' && myId !== null && authorUserId === myId
  return isOwnFile && attachment !== null && PRESENTABLE_TYPES.has(attachment.contentType)
}
