import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'

/** Small real files, so that previews have something to show. */

/** The first bowls of the autumn collection. */
export const bowlsPicture = (): Uint8Array => readFileSync(resolve('dev/company/chat/first-out-of-the-kiln.png'))

/** One page for each text; its first line is the heading. The texts are plain Latin letters. */
export function pdfDocument(pages: string[]): Uint8Array {
  const escaped = (line: string) => line.replace(/[\\()]/g, '\\$&')
  const drawn = pages.map(page => {
    const [title = '', ...lines] = page.split('\n')
    const text = lines.map(line => `0 -20 Td (${escaped(line)}) Tj`).join(' ')
    return `BT /F1 24 Tf 72 740 Td (${escaped(title)}) Tj /F1 12 Tf 0 -16 Td ${text} ET`
  })
  return pdfOf(drawn)
}

/**
 * A small file with a page that never finishes, inside a single drawing operation, and a plain one. The tiles of the
 * first page's pattern are filled with another pattern, and so on.
 */
export function endlessPdf(): Uint8Array {
  const fill = '/Pattern cs /P scn 0 0 9 9 re f '
  const tiles = [fill.repeat(300), fill.repeat(300), fill.repeat(300), '0 0 5 5 re f '.repeat(3000)]
  return pdfOf([fill, 'BT /F1 24 Tf 72 740 Td (The end) Tj ET'], tiles)
}

/** One page for each content stream. They and each pattern can use the next pattern as /P. */
function pdfOf(drawn: string[], patterns: string[] = []): Uint8Array {
  const kids = drawn.map((_, index) => `${4 + index * 2} 0 R`).join(' ')
  const firstPattern = 4 + drawn.length * 2
  const resources = (pattern: number) =>
    `/Resources << /Font << /F1 3 0 R >> /Pattern << /P ${firstPattern + pattern} 0 R >> >>`
  const stream = (content: string) => `/Length ${content.length} >>\nstream\n${content}\nendstream`
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${drawn.length} /Kids [${kids}] /MediaBox [0 0 595 842] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    ...drawn.flatMap((content, index) => [
      `<< /Type /Page /Parent 2 0 R /Contents ${5 + index * 2} 0 R ${resources(0)} >>`,
      `<< ${stream(content)}`,
    ]),
    ...patterns.map(
      (content, index) =>
        `<< /PatternType 1 /PaintType 1 /TilingType 1 /BBox [0 0 10 10] /XStep 10 /YStep 10 ${resources(index + 1)} ${stream(content)}`,
    ),
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const table = file.length
  const size = objects.length + 1
  file += `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}trailer\n<< /Size ${size} /Root 1 0 R >>\n`
  return Buffer.from(`${file}startxref\n${table}\n%%EOF\n`, 'latin1')
}

/** Somebody humming: a tone that swells and fades like syllables do. */
export function wavHum(seconds: number): Uint8Array {
  const rate = 8000
  const file = Buffer.alloc(44 + seconds * rate * 2)
  file.write('RIFF', 0)
  file.writeUInt32LE(file.length - 8, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(rate, 24)
  file.writeUInt32LE(rate * 2, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(file.length - 44, 40)
  for (let i = 0; i < seconds * rate; i++) {
    const loudness = 5000 * Math.abs(Math.sin(i / 1700)) * Math.abs(Math.sin(i / 9100))
    file.writeInt16LE(Math.round(loudness * Math.sin((i * 2 * Math.PI * 180) / rate)), 44 + i * 2)
  }
  return file
}

/** An archive with nothing in it. */
export const EMPTY_ZIP: Uint8Array = Buffer.from(`PK\x05\x06${'\0'.repeat(18)}`, 'latin1')
