import { crc32, deflateSync } from 'node:zlib'

/** Small real files, made when the company starts, so that previews have something to show. */

/** A glazed tile: a picture whose colours run from one corner to the other. */
export function pngPicture(width: number, height: number, [red, green, blue]: [number, number, number]): Uint8Array {
  const rows = Buffer.alloc(height * (1 + width * 3))
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const light = 0.55 + 0.3 * Math.sin(x / 37 + y / 53) + (0.15 * y) / height
      const at = y * (1 + width * 3) + 1 + x * 3
      rows[at] = red * light
      rows[at + 1] = green * light
      rows[at + 2] = blue * light
    }
  }
  const head = Buffer.alloc(13)
  head.writeUInt32BE(width, 0)
  head.writeUInt32BE(height, 4)
  head.set([8, 2], 8)
  const chunk = (name: string, data: Uint8Array) => {
    const body = Buffer.concat([Buffer.from(name), data])
    const frame = Buffer.alloc(8)
    frame.writeUInt32BE(data.length, 0)
    frame.writeUInt32BE(crc32(body), 4)
    return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
  }
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a])
  return Buffer.concat([
    signature,
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/** One page for each text; its first line is the heading. The texts are plain Latin letters. */
export function pdfDocument(pages: string[]): Uint8Array {
  const escaped = (line: string) => line.replace(/[\\()]/g, '\\$&')
  const drawn = pages.map(page => {
    const [title = '', ...lines] = page.split('\n')
    const text = lines.map(line => `0 -20 Td (${escaped(line)}) Tj`).join(' ')
    return `BT /F1 24 Tf 72 740 Td (${escaped(title)}) Tj /F1 12 Tf 0 -16 Td ${text} ET`
  })
  const kids = drawn.map((_, index) => `${4 + index * 2} 0 R`).join(' ')
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${kids}] /MediaBox [0 0 595 842] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    ...drawn.flatMap((content, index) => [
      `<< /Type /Page /Parent 2 0 R /Contents ${5 + index * 2} 0 R /Resources << /Font << /F1 3 0 R >> >> >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    ]),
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
