import type { RecurrenceRule } from '@velto/api-client'
import {
  addDays,
  dateInZone,
  dateRange,
  minutesInZone,
  startOfWeek,
  utcMidnight,
  wallTimeToUtc,
  weekdayOf,
} from '../../../src/page/dates'
import { DAY } from '../clock'

const HORIZON_DAYS = 2 * 366

export interface Occurrence {
  date: string
  /** Null in a month that lacks the day; `date` is then the month's last. */
  startsAt: string | null
  /** The clocks skip the series' time on this day. */
  adjusted: boolean
}

/** The dates of a series, each at the wall time of its first start. A date that is skipped still counts. */
export function expandSeries(
  rule: RecurrenceRule,
  firstStart: string,
  zone: string,
  weekStartsOn: number,
): Occurrence[] {
  const first = dateInZone(firstStart, zone)!
  const minutes = minutesInZone(firstStart, zone)!
  const days = dateRange(first, HORIZON_DAYS).filter(day => !rule.until || day <= rule.until)
  const dates = days.flatMap(day => {
    const falls = fallsOn(day, first, rule, weekStartsOn)
    return falls ? [{ date: day, missing: falls === 'missing' }] : []
  })
  return dates.slice(0, rule.count).map(({ date, missing }) => {
    const startsAt = missing ? null : wallTimeToUtc(date, minutes, zone)
    return { date, startsAt, adjusted: startsAt !== null && minutesInZone(startsAt, zone) !== minutes }
  })
}

const daysBetween = (from: string, to: string) => (utcMidnight(to) - utcMidnight(from)) / DAY
const monthNumber = (day: string) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7))
const dayOfMonth = (day: string) => Number(day.slice(8))

function fallsOn(day: string, first: string, rule: RecurrenceRule, weekStartsOn: number): boolean | 'missing' {
  const { frequency, interval, weekdays = [weekdayOf(first)] } = rule
  if (frequency === 'daily') return daysBetween(first, day) % interval === 0
  if (frequency === 'weekly') {
    const weeks = Math.floor(daysBetween(startOfWeek(first, weekStartsOn), day) / 7)
    return weeks % interval === 0 && weekdays.includes(weekdayOf(day))
  }
  if ((monthNumber(day) - monthNumber(first)) % interval !== 0) return false
  const wanted = frequency === 'monthly_day_of_month' ? dayOfMonth(first) : sameWeekdayIn(day, first)
  if (dayOfMonth(day) === wanted) return true
  return dayOfMonth(addDays(day, 1)) === 1 && dayOfMonth(day) < wanted && 'missing'
}

/** Where, say, the third Tuesday of `first` falls in the month of `day`. A fifth may lie beyond the month's end. */
function sameWeekdayIn(day: string, first: string): number {
  const toWeekday = (weekdayOf(first) - weekdayOf(`${day.slice(0, 8)}01`) + 7) % 7
  return 1 + toWeekday + 7 * Math.floor((dayOfMonth(first) - 1) / 7)
}
