interface Size {
  width: number
  height: number
}

/** What the four picture formats say of their size before anything is decoded; null where the bytes don't tell. */
export function pictureSize(type: string, bytes: Uint8Array): Size | null {
  try {
    return READERS[type]?.(new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)) ?? null
  } catch {
    // The view ended before the size came.
    return null
  }
}

const READERS: Record<string, (view: DataView) => Size | null> = {
  'image/png': view => ({ width: view.getUint32(16), height: view.getUint32(20) }),
  'image/jpeg': jpegSize,
  'image/gif': gifSize,
  'image/webp': webpSize,
}

/** Segments follow each other, and one of those that start a frame holds the size. Decoders skip what lies between. */
function jpegSize(view: DataView): Size | null {
  let at = 2
  for (;;) {
    const marker = view.getUint8(at) === 0xff ? view.getUint8(at + 1) : 0
    const startsFrame = marker >= 0xc0 && marker <= 0xcf && marker !== 0xc4 && marker !== 0xc8 && marker !== 0xcc
    if (startsFrame) return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) }
    // Any number of fill bytes may stand before a marker, and some markers stand alone.
    if (marker === 0 || marker === 0xff) at += 1
    else if (marker === 0x01 || (marker >= 0xd0 && marker <= 0xd8)) at += 2
    else at += 2 + view.getUint16(at + 2)
  }
}

/** The first frame makes the picture larger where it reaches beyond the size that the header gives. */
function gifSize(view: DataView): Size | null {
  const colours = (packed: number) => (packed & 0x80 ? 3 * 2 ** ((packed & 7) + 1) : 0)
  let at = 13 + colours(view.getUint8(10))
  while (view.getUint8(at) === 0x21) {
    at += 2
    while (view.getUint8(at) > 0) at += 1 + view.getUint8(at)
    at += 1
  }
  if (view.getUint8(at) !== 0x2c) return null
  const reach = (offset: number) => view.getUint16(at + offset, true) + view.getUint16(at + offset + 4, true)
  return {
    width: Math.max(view.getUint16(6, true), reach(1)),
    height: Math.max(view.getUint16(8, true), reach(3)),
  }
}

function webpSize(view: DataView): Size | null {
  const uint24 = (at: number) => view.getUint16(at, true) + view.getUint8(at + 2) * 0x10000
  const kind = view.getUint32(12)
  if (kind === 0x56503858) return { width: 1 + uint24(24), height: 1 + uint24(27) }
  if (kind === 0x5650384c) {
    const sides = view.getUint32(21, true)
    return { width: 1 + (sides & 0x3fff), height: 1 + ((sides >>> 14) & 0x3fff) }
  }
  if (kind !== 0x56503820) return null
  return { width: view.getUint16(26, true) & 0x3fff, height: view.getUint16(28, true) & 0x3fff }
}
