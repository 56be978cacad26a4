export interface Point {
  x: number
  y: number
}

const written = (x: number, y: number) => `${x.toFixed(1)},${y.toFixed(1)}`

interface Interval {
  from: Point
  to: Point
  width: number
  slope: number
}

/** The tangent where two intervals meet: flat at a peak or a trough, else the weighted harmonic mean of their slopes. */
function tangentBetween(left: Interval, right: Interval): number {
  if (left.slope * right.slope <= 0) return 0
  const weighted = (2 * right.width + left.width) / left.slope + (right.width + 2 * left.width) / right.slope
  return (3 * (left.width + right.width)) / weighted
}

/** A smooth curve through points of rising x that never overshoots them (Fritsch and Carlson's monotone cubic). */
export function monotonePath(points: readonly Point[]): string {
  const [first, ...rest] = points
  if (!first) return ''
  if (rest.length === 0) return `M${first.x},${first.y}`
  const intervals = rest.map((to, at): Interval => {
    const from = points[at] ?? first
    return { from, to, width: to.x - from.x, slope: (to.y - from.y) / (to.x - from.x) }
  })
  const curves = intervals.map((interval, at) => {
    const { from, to, width, slope } = interval
    const [before, after] = [intervals[at - 1], intervals[at + 1]]
    const leaving = before ? tangentBetween(before, interval) : slope
    const arriving = after ? tangentBetween(interval, after) : slope
    const third = width / 3
    const controls = `${written(from.x + third, from.y + third * leaving)} ${written(to.x - third, to.y - third * arriving)}`
    return ` C${controls} ${written(to.x, to.y)}`
  })
  return `M${written(first.x, first.y)}${curves.join('')}`
}

/** In a space of 200 × 48; null when there is no line to draw. */
export function sparklinePath(series: readonly number[] = []): string | null {
  if (series.length < 2 || series.every(value => value === 0)) return null
  const lowest = Math.min(...series)
  const span = Math.max(...series) - lowest || 1
  return series
    .map(
      (value, at) =>
        `${at ? 'L' : 'M'}${written((at * 200) / (series.length - 1), 45 - ((value - lowest) / span) * 42)}`,
    )
    .join(' ')
}
