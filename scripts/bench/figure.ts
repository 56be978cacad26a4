/** One measured number and its limit. */
export interface Figure {
  name: string
  value: number
  unit: 'ms' | 'kB' | 'MB' | '×' | ''
  /** Absent for a baseline or a number that is only reported. */
  atMost?: number
}

export const median = (values: number[]): number => values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN

export function print(title: string, figures: Figure[]): void {
  console.log(`\n${title}`)
  for (const { name, value, unit, atMost } of figures) {
    const number = (n: number) => `${n >= 100 ? Math.round(n) : Number(n.toPrecision(3))} ${unit}`.trim()
    const limit = atMost === undefined ? '' : `  at most ${number(atMost)}${value > atMost ? '  MISSED' : ''}`
    console.log(`  ${name.padEnd(64)}${number(value).padStart(10)}${limit}`)
  }
}
