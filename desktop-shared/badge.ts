/** The taskbar's unread badge, rendered pixel by pixel because no set of image files covers every number. */

export const BADGE_SIZE = 16

const MOST_UNREAD = 9999
const RADIUS = BADGE_SIZE / 2
/** Blue, green, red, alpha. */
const DISC = [38, 38, 220, 255]
const INK = [255, 255, 255, 255]

/** Each glyph is three cells wide and five high. */
const GLYPHS: Record<string, string> = {
  1: '010 110 010 010 111',
  2: '111 001 111 100 111',
  3: '111 001 111 001 111',
  4: '101 101 111 001 001',
  5: '111 100 111 001 111',
  6: '111 100 111 101 111',
  7: '111 001 010 010 010',
  8: '111 101 111 101 111',
  9: '111 101 111 001 111',
  '+': '000 010 111 010 000',
}

/** Validates the page's unread report. */
export function checkUnread(count: unknown, flash: unknown): { count: number; flash: boolean } | null {
  if (typeof count !== 'number' || !Number.isFinite(count) || count < 0 || typeof flash !== 'boolean') return null
  return { count: Math.min(Math.floor(count), MOST_UNREAD), flash }
}

function badgeText(count: number): string {
  if (count <= 0) return ''
  return count > 9 ? '9+' : String(count)
}

/** Rows from the top, four bytes a pixel; null when there is nothing to show. */
export function badgeBitmap(count: number): Buffer | null {
  const text = badgeText(count)
  if (!text) return null
  const pixels = Buffer.alloc(BADGE_SIZE * BADGE_SIZE * 4)
  const paint = (x: number, y: number, colour: number[]) => pixels.set(colour, (y * BADGE_SIZE + x) * 4)

  const middle = (BADGE_SIZE - 1) / 2
  for (let y = 0; y < BADGE_SIZE; y++) {
    for (let x = 0; x < BADGE_SIZE; x++) {
      if ((x - middle) ** 2 + (y - middle) ** 2 <= RADIUS ** 2) paint(x, y, DISC)
    }
  }

  const scale = text.length === 1 ? 2 : 1
  const left = Math.floor((BADGE_SIZE - (text.length * 4 - 1) * scale) / 2)
  const top = Math.floor((BADGE_SIZE - 5 * scale) / 2)
  for (const [place, character] of [...text].entries()) {
    const rows = GLYPHS[character]?.split(' ') ?? []
    for (let y = 0; y < 5 * scale; y++) {
      for (let x = 0; x < 3 * scale; x++) {
        const lit = rows[Math.floor(y / scale)]?.[Math.floor(x / scale)] === '1'
        if (lit) paint(left + place * 4 * scale + x, top + y, INK)
      }
    }
  }
  return pixels
}
