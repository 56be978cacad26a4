const INTERVALS = 4
const MOST_PERIOD_LABELS = 7

/** The step of a value axis that covers `span` in about four intervals. */
export function niceScale(span: number, integer = false): number {
  if (span <= 0) return integer ? 1 : 0.25
  const raw = span / INTERVALS
  const magnitude = 10 ** Math.floor(Math.log10(raw))
  const steps = [1, 2, 2.5, 5, 10].map(factor => factor * magnitude)
  const step = steps.find(it => it >= raw && (!integer || Number.isInteger(it))) ?? 10 * magnitude
  return integer ? Math.max(1, Math.ceil(step)) : step
}

export interface ValueAxis {
  ticks: number[]
  /** How far down from the top a value stands, from 0 to 1. */
  depthOf: (value: number) => number
}

/** An axis that holds every value and 0. */
export function valueAxis(values: readonly number[], integer: boolean): ValueAxis {
  const highest = Math.max(0, ...values)
  const lowest = Math.min(0, ...values)
  const step = niceScale(highest - lowest, integer)
  const top = Math.ceil(highest / step) * step || (lowest < 0 ? 0 : INTERVALS * step)
  const bottom = Math.floor(lowest / step) * step
  const range = top - bottom || 1
  return {
    // Rounded, or the third step of 0.1 would read 0.30000000000000004.
    ticks: Array.from({ length: Math.round(range / step) + 1 }, (_, n) => Number((bottom + n * step).toPrecision(12))),
    depthOf: value => 1 - (value - bottom) / range,
  }
}

/** How far across the plot a period stands, from 0 to 1. */
export const placeOf = (index: number, count: number): number => (count > 1 ? index / (count - 1) : 0.5)

/** Labels are thinned out counting back from the last, which always shows. */
export const showsLabel = (index: number, count: number): boolean =>
  (count - 1 - index) % Math.ceil(count / MOST_PERIOD_LABELS) === 0
