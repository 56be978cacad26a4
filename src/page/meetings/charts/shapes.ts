const CHARACTER_WIDTH = 4.8
const RING_GAP = 3

export const RING_RADIUS = 52
export const RING_LENGTH = 2 * Math.PI * RING_RADIUS

/** Even the smallest positive value is seen. */
export const barHeight = (value: number, highest: number, room: number): number =>
  value > 0 ? Math.max(2, Math.round((value / Math.max(1, highest)) * room)) : 0

/** A label too wide for its slot breaks once, at the blank nearest its middle. */
export function labelLines(label: string, slotWidth: number): string[] {
  if (label.length * CHARACTER_WIDTH <= slotWidth * 0.95) return [label]
  const distance = (at: number) => Math.abs(at - label.length / 2)
  const [blank] = [...label.matchAll(/ /g)].map(({ index }) => index).toSorted((a, b) => distance(a) - distance(b))
  return blank === undefined ? [label] : [label.slice(0, blank + 1), label.slice(blank + 1)]
}

export const totalOf = (values: readonly number[]): number => values.reduce((sum, value) => sum + Math.max(0, value), 0)

/** Where each value's dash starts on the ring and how long it is; null for a value that draws none. */
export function ringDashes(values: readonly number[]): ({ start: number; length: number } | null)[] {
  const arcOf = (value: number) => (value / totalOf(values)) * RING_LENGTH
  const hasGaps = values.filter(value => value > 0).length > 1
  return values.map((value, at) => {
    if (value <= 0) return null
    const length = hasGaps ? Math.max(0.5, arcOf(value) - RING_GAP) : RING_LENGTH
    return { start: arcOf(totalOf(values.slice(0, at))), length }
  })
}

/** The text in a ring shrinks with its longest word. */
export function totalSizeClass(text: string): string {
  const longest = Math.max(...text.split(' ').map(word => word.length))
  if (longest > 12) return 'text-2xs'
  if (longest > 9) return 'text-xs'
  if (longest > 6) return 'text-sm'
  return longest > 4 ? 'text-xl' : 'text-2xl'
}
