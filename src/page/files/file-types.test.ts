import type { ChatMessage } from '@velto/api-client'
import { describe, expect, test } from 'vitest'
import { fileSizeParts } from './file-size'
import { canPresent, looksLikePdf, pictureOf, previewKindOf } from './file-types'

test.each([
  ['image/png', 'image'],
  ['IMAGE/JPEG; charset=binary', 'image'],
  [' application/pdf ', 'pdf'],
  ['image/svg+xml', null],
  ['text/html', null],
  ['', null],
])('a file called %j has the preview %s', (contentType, kind) => {
  expect(previewKindOf(contentType)).toBe(kind)
})

const big = (number: number, length = 2) =>
  String.fromCharCode(...[24, 16, 8, 0].map(bits => (number >> bits) & 255).slice(-length))
const little = (number: number) => [...big(number)].toReversed().join('')
const png = (width: number, height: number) => `\x89PNG\r\n\x1a\n\0\0\0\rIHDR${big(width, 4)}${big(height, 4)}`
/** The first segments hold thumbnails with a size of their own, and stray bytes follow. */
const jpeg = (width: number, height: number) =>
  `\xff\xd8${`\xff\xe1${big(65_000)}${'\xff\xc0'.repeat(32_499)}`.repeat(2)}\x12\xff\0\xff\xff\xc2\0\x11\x08${big(height)}${big(width)}`
/** The header says one pixel; the first frame reaches further. */
const gif = (width: number, height: number) =>
  `GIF89a\x01\0\x01\0\x80\0\0${'\0'.repeat(6)}!\xfe\x02hi\0,\0\0\0\0${little(width)}${little(height)}`
const webp = (kind: string, data: string) => `RIFF\0\0\0\0WEBP${kind}\0\0\0\0${data}`

describe('a picture is shown under the type that its bytes prove', () => {
  test.each([
    [png(8000, 8000), 'image/png'],
    [png(20_000, 20_000), null],
    [`${png(4000, 4000)}acTL`, null],
    ['\x89PNG\r\n\x1a\n', null],
    [jpeg(8160, 6144), 'image/jpeg'],
    [jpeg(20_000, 20_000), null],
    [gif(640, 480), 'image/gif'],
    [gif(4000, 4000), null],
    [webp('VP8 ', '\0\0\0\x9d\x01\x2a\x80\x02\xe0\x01'), 'image/webp'],
    [webp('VP8 ', '\0\0\0\x9d\x01\x2a\xff\x3f\xff\x3f'), null],
    [webp('VP8L', '\x2f\xff\xff\xff\x0f'), null],
    [webp('VP8X', '\0\0\0\0\x1f\x4e\0\x1f\x4e\0'), null],
    [webp('VP8X', '\0\0\0\0\x9f\x0f\0\x9f\x0f\0'), 'image/webp'],
    [webp('VP8X', '\0\0\0\0\x9f\x0f\0\x9f\x0f\0ANMF'), null],
    ['RIFF\x10\x00\x00\x00WAVEfmt', null],
    ['<svg onload="alert(1)">', null],
    ['', null],
  ])('%j', async (text, type) => {
    const bytes = new Blob([Uint8Array.from(text, character => character.charCodeAt(0))], { type: 'text/html' })
    expect((await pictureOf(bytes))?.type ?? null).toBe(type)
  })
})

test('a PDF says so within its first 1,024 bytes', async () => {
  expect(await looksLikePdf(new Blob([' '.repeat(1019), '%PDF-1.7']))).toBe(true)
  expect(await looksLikePdf(new Blob([' '.repeat(1020), '%PDF-1.7']))).toBe(false)
})

test.each([
  [0, 'kb', 1],
  [1536, 'kb', 2],
  [1_048_575, 'kb', 1024],
  [1_572_864, 'mb', 1.5],
  [1_073_741_824, 'gb', 1],
])('%d bytes read in %s', (bytes, unit, value) => {
  expect(fileSizeParts(bytes)).toEqual([`subscription.unit.${unit}`, value])
})

test('only own pictures and PDFs can be shown to a call', () => {
  const file = {
    kind: 'file',
    deleted: false,
    authorUserId: 'me',
    attachment: { contentType: 'image/png' },
  } as ChatMessage
  expect(canPresent(file, 'me')).toBe(true)
  const refused: [Partial<ChatMessage>, string | null][] = [
    [{}, 'other'],
    [{ authorUserId: null }, null],
    [{ deleted: true }, 'me'],
    [{ attachment: null }, 'me'],
    [{ attachment: { ...file.attachment, contentType: 'image/png; q=1' } as ChatMessage['attachment'] }, 'me'],
  ]
  for (const [change, me] of refused) expect(canPresent({ ...file, ...change }, me)).toBe(false)
})
