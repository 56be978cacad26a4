import type { ChatMessage } from '@velto/api-client'
import { describe, expect, test } from 'vitest'
import { fileSizeParts } from './file-size'
import { canPresent, looksLikePdf, pictureOf, plainFileName, previewKindOf } from './file-types'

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

describe('a picture is shown under the type that its bytes prove', () => {
  test.each([
    ['\x89PNG\r\n\x1a\n', 'image/png'],
    ['\x89PNG', null],
    ['\xff\xd8\xff', 'image/jpeg'],
    ['GIF89a', 'image/gif'],
    ['RIFF\x10\x00\x00\x00WEBPVP8', 'image/webp'],
    ['RIFF\x10\x00\x00\x00WAVEfmt', null],
    ['<svg onload="alert(1)">', null],
    ['', null],
  ])('%j', async (text, type) => {
    const bytes = new Blob([Uint8Array.from(text, character => character.charCodeAt(0))], { type: 'text/html' })
    expect((await pictureOf(bytes))?.type ?? null).toBe(type)
  })
})

test('a name cannot turn around to hide what a file is', () => {
  expect(plainFileName('price list \u202egnp.exe')).toBe('price list gnp.exe')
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
