import { DUAL_CALENDAR } from '@velto/i18n/date-display'
import { addDays, daysIntoWeek, utcMidnight } from '../../dates'

const DAY = /^\d{4}-\d{2}-\d{2}$/

export function isIsoDay(day: string | undefined): day is string {
  // A day that its month doesn't have rolls over into the next month, and so fails the comparison.
  return !!day && DAY.test(day) && addDays(day, 0) === day
}

/** Keeps `day` if the move would leave the range of four-digit years. */
const withinYears = (moved: string, day: string): string => (DAY.test(moved) ? moved : day)

export const addIsoDays = (day: string, count: number): string => withinYears(addDays(day, count), day)

export function addIsoMonths(day: string, count: number): string {
  const date = new Date(utcMidnight(day))
  const wanted = date.getUTCDate()
  date.setUTCDate(1)
  date.setUTCMonth(date.getUTCMonth() + count)
  const last = new Date(date)
  last.setUTCMonth(last.getUTCMonth() + 1, 0)
  date.setUTCDate(Math.min(wanted, last.getUTCDate()))
  return withinYears(date.toISOString().slice(0, 10), day)
}

export function isoDayInRange(day: string, min?: string, max?: string): boolean {
  return (!isIsoDay(min) || day >= min) && (!isIsoDay(max) || day <= max)
}

/** Six weeks that hold the day's whole month. */
export function monthGrid(day: string, weekStartsOn: number): string[][] {
  const first = `${day.slice(0, 8)}01`
  const start = -daysIntoWeek(first, weekStartsOn)
  return Array.from({ length: 6 }, (_, week) =>
    Array.from({ length: 7 }, (__, column) => addIsoDays(first, start + week * 7 + column)),
  )
}

/** The day that gets focus when a calendar opens. */
export function openingDay(value: string | undefined, today: string, min?: string, max?: string): string {
  if (isIsoDay(value)) return value
  return !isoDayInRange(today, min, max) && isIsoDay(min) ? min : today
}

export interface CalendarKey {
  key: string
  shiftKey: boolean
}

/** The day that a key moves focus to, or null for any other key. */
export function dayAfterKey(
  day: string,
  { key, shiftKey }: CalendarKey,
  isRtl: boolean,
  weekStartsOn: number,
): string | null {
  switch (key) {
    case 'ArrowLeft':
      return addIsoDays(day, isRtl ? 1 : -1)
    case 'ArrowRight':
      return addIsoDays(day, isRtl ? -1 : 1)
    case 'ArrowUp':
      return addIsoDays(day, -7)
    case 'ArrowDown':
      return addIsoDays(day, 7)
    case 'PageUp':
      return addIsoMonths(day, shiftKey ? -12 : -1)
    case 'PageDown':
      return addIsoMonths(day, shiftKey ? 12 : 1)
    case 'Home':
      return addIsoDays(day, -daysIntoWeek(day, weekStartsOn))
    case 'End':
      return addIsoDays(day, 6 - daysIntoWeek(day, weekStartsOn))
    default:
      return null
  }
}

/** The calendar of the second line and of the small day numbers; none for a person who reads Gregorian dates only. */
export function secondaryCalendarOf(calendar: string): string | null {
  if (calendar === 'gregory') return null
  return calendar === DUAL_CALENDAR ? 'islamic-umalqura' : calendar
}
