/** Arithmetic on calendar days, written "YYYY-MM-DD": always in UTC, so that no change of clocks shifts a day. */

export const DAY_MS = 86_400_000

export const utcMidnight = (day: string): number =>
  // Not Date.UTC: it takes the year 50 for 1950.
  new Date(0).setUTCFullYear(Number(day.slice(0, 4)), Number(day.slice(5, 7)) - 1, Number(day.slice(8, 10)))

const dayAt = (midnight: number): string => new Date(midnight).toISOString().slice(0, 10)

export const addDays = (day: string, n: number): string => dayAt(utcMidnight(day) + n * DAY_MS)

/** 0 is Sunday. */
export const weekdayOf = (day: string): number => new Date(utcMidnight(day)).getUTCDay() || 0

/** How many days of the week come before `day`. */
export const daysIntoWeek = (day: string, weekStartsOn: number): number => (weekdayOf(day) - weekStartsOn + 7) % 7

export const startOfWeek = (day: string, weekStartsOn: number): string => addDays(day, -daysIntoWeek(day, weekStartsOn))

export const dateRange = (first: string, count: number): string[] =>
  Array.from({ length: count }, (_, n) => addDays(first, n))

/** Minutes of the day for "9:05" or "09:05". */
export function parseClock(text: string): number | null {
  const [, hour, minute] = /^(\d{1,2}):(\d{2})$/.exec(text.trim()) ?? []
  if (!hour || !minute || Number(hour) > 23 || Number(minute) > 59) return null
  return Number(hour) * 60 + Number(minute)
}

export function formatClock(minutes: number): string {
  const ofDay = ((Math.round(minutes) % 1440) + 1440) % 1440
  return [Math.floor(ofDay / 60), ofDay % 60].map(part => String(part).padStart(2, '0')).join(':')
}
