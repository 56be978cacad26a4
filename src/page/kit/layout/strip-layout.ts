export interface PerWidth<T> {
  phone: T
  mid: T
  wide: T
}

export function stripColumnCounts(figures: number): PerWidth<number> {
  const n = Math.max(1, figures)
  const midOf = n <= 3 ? n : 3
  return { phone: Math.min(n, 2), mid: n === 4 ? 2 : midOf, wide: n <= 6 ? n : Math.ceil(n / Math.ceil(n / 6)) }
}

const gcd = (a: number, b: number): number => (b === 0 ? a : gcd(b, a % b))

/** Columns fine enough that a shorter last row fills the width as evenly as the rows above it. */
function evenLastRowGrid(figures: number, perRow: number): { columns: number; spans: number[] } {
  const left = figures % perRow
  if (left === 0) return { columns: perRow, spans: Array.from({ length: figures }, () => 1) }
  const columns = (perRow * left) / gcd(perRow, left)
  const spans = Array.from({ length: figures }, (_, at) => columns / (at >= figures - left ? left : perRow))
  return { columns, spans }
}

export function stripLayout(figures: number): { columns: PerWidth<number>; spans: PerWidth<number>[] } {
  const n = Math.max(1, figures)
  const counts = stripColumnCounts(n)
  const phone = evenLastRowGrid(n, counts.phone)
  const mid = evenLastRowGrid(n, counts.mid)
  const wide = evenLastRowGrid(n, counts.wide)
  return {
    columns: { phone: phone.columns, mid: mid.columns, wide: wide.columns },
    spans: phone.spans.map((span, at) => ({ phone: span, mid: mid.spans[at] ?? 1, wide: wide.spans[at] ?? 1 })),
  }
}
