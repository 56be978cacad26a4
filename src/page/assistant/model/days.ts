// Days are the device's own unless their name says UTC, whatever the context's time zone is.

import { addDays, todayIsoDay } from '../../dates'
import type { ArgsContext } from './handler'

export const localIsoDate = (instant: Date): string => todayIsoDay(instant)

export const todayOf = (context?: ArgsContext): string => localIsoDate(context?.now ?? new Date())

/** Forgives a day that lacks its month, its day or its zeros. */
export function dayPlusDays(day: string, days: number): string {
  const [year = 1970, month = 1, date = 1] = day.split('-').map(Number)
  return localIsoDate(new Date(year, month - 1, date + days))
}

export const isoDatePlusDays = (now: Date | undefined, days: number): string => addDays(todayOf({ now }), days)

export const utcTodayOf = (context?: ArgsContext): string => (context?.now ?? new Date()).toISOString().slice(0, 10)
