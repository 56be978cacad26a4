import { crc32, deflateSync, inflateSync } from 'node:zlib'

const SIGNATURE_BYTES = 8
const RGBA = 6

/** A smaller picture of the same shape, for the pictures that Chromium takes: 8 bits a colour, not interlaced. */
export function shrinkPng(png: Buffer, width: number): Buffer {
  const chunks = chunksOf(png)
  const header = Buffer.from(chunks.find(({ type }) => type === 'IHDR')?.data ?? [])
  const [fullWidth, fullHeight] = [header.readUInt32BE(0), header.readUInt32BE(4)]
  const pixelBytes = header[9] === RGBA ? 4 : 3
  const packed = chunks.filter(({ type }) => type === 'IDAT').map(({ data }) => data)
  const pixels = unfilter(inflateSync(Buffer.concat(packed)), fullWidth * pixelBytes, pixelBytes)

  const height = Math.max(1, Math.round((fullHeight * width) / fullWidth))
  const lineBytes = 1 + width * pixelBytes
  const lines = Buffer.alloc(lineBytes * height)
  for (let y = 0; y < height; y++) {
    const row = Math.floor((y * fullHeight) / height) * fullWidth
    for (let x = 0; x < width; x++) {
      const from = (row + Math.floor((x * fullWidth) / width)) * pixelBytes
      pixels.copy(lines, y * lineBytes + 1 + x * pixelBytes, from, from + pixelBytes)
    }
  }
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  const parts = [chunk('IHDR', header), chunk('IDAT', deflateSync(lines)), chunk('IEND', Buffer.alloc(0))]
  return Buffer.concat([png.subarray(0, SIGNATURE_BYTES), ...parts])
}

function chunksOf(png: Buffer): { type: string; data: Buffer }[] {
  const chunks = []
  for (let at = SIGNATURE_BYTES; at < png.length;) {
    const length = png.readUInt32BE(at)
    chunks.push({ type: png.toString('latin1', at + 4, at + 8), data: png.subarray(at + 8, at + 8 + length) })
    at += length + 12
  }
  return chunks
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data])
  const frame = Buffer.alloc(8)
  frame.writeUInt32BE(data.length, 0)
  frame.writeUInt32BE(crc32(body), 4)
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
}

/** Each line is stored as its difference from its neighbours, in one of five ways. */
function unfilter(lines: Buffer, rowBytes: number, pixelBytes: number): Buffer {
  const rows = lines.length / (rowBytes + 1)
  const pixels = Buffer.alloc(rows * rowBytes)
  for (let y = 0; y < rows; y++) {
    const way = lines[y * (rowBytes + 1)]
    for (let x = 0; x < rowBytes; x++) {
      const at = y * rowBytes + x
      const left = x >= pixelBytes ? (pixels[at - pixelBytes] ?? 0) : 0
      const up = y > 0 ? (pixels[at - rowBytes] ?? 0) : 0
      const corner = x >= pixelBytes && y > 0 ? (pixels[at - rowBytes - pixelBytes] ?? 0) : 0
      const guess = [0, left, up, (left + up) >> 1, nearest(left, up, corner)][way ?? 0] ?? 0
      pixels[at] = (lines[y * (rowBytes + 1) + 1 + x] ?? 0) + guess
    }
  }
  return pixels
}

function nearest(left: number, up: number, corner: number): number {
  const estimate = left + up - corner
  const [toLeft, toUp, toCorner] = [left, up, corner].map(value => Math.abs(estimate - value)) as [
    number,
    number,
    number,
  ]
  if (toLeft <= toUp && toLeft <= toCorner) return left
  return toUp <= toCorner ? up : corner
}
