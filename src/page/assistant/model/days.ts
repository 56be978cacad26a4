// The handlers' days are the device's own, whatever the context's time zone says.

import { addDays, todayIsoDay } from '../../dates'
import type { ArgsContext } from './handler'

export const localIsoDate = (instant: Date): string => todayIsoDay(instant)

export const todayOf = (context?: ArgsContext): string => localIsoDate(context?.now ?? new Date())

/**
 * Forgives a day that lacks its month, its day or its zeros.
 * @public
 */
export function dayPlusDays(day: string, days: number): string {
  const [year = 1970, month = 1, date = 1] = day.split('-').map(Number)
  return localIsoDate(new Date(year, month - 1, date + days))
}

/** @public */
export const isoDatePlusDays = (now: Date | undefined, days: number): string => addDays(todayOf({ now }), days)
