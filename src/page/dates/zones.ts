import { cachedDateTimeFormat } from '@velto/i18n/date-display'
import { utcMidnight } from './days'

/** Converts between an instant and its calendar day and clock time in a named zone. */

interface ZonedParts {
  year: number
  /** 1 to 12. */
  month: number
  day: number
  hour: number
  minute: number
}

const WALL_CLOCK = {
  hourCycle: 'h23',
  year: 'numeric',
  month: '2-digit',
  day: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
} as const

function zonedParts(instant: Date | string, zone: string): ZonedParts | null {
  const date = new Date(instant)
  if (Number.isNaN(date.getTime())) return null
  const parts = cachedDateTimeFormat('en-US', WALL_CLOCK, zone).formatToParts(date)
  const valueOf = (type: Intl.DateTimeFormatPartTypes) => Number(parts.find(part => part.type === type)?.value)
  return {
    year: valueOf('year'),
    month: valueOf('month'),
    day: valueOf('day'),
    hour: valueOf('hour'),
    minute: valueOf('minute'),
  }
}

export function dateInZone(instant: Date | string, zone: string): string | null {
  const at = zonedParts(instant, zone)
  return at && `${at.year}-${String(at.month).padStart(2, '0')}-${String(at.day).padStart(2, '0')}`
}

/** Minutes since midnight in the zone. */
export function minutesInZone(instant: Date | string, zone: string): number | null {
  const at = zonedParts(instant, zone)
  return at && at.hour * 60 + at.minute
}

export const todayInZone = (zone: string): string =>
  dateInZone(new Date(), zone) ?? new Date().toISOString().slice(0, 10)

/** The instant, as ISO text, at which the clocks of the zone show that day and time. */
export function wallTimeToUtc(day: string, minutes: number, zone: string): string {
  const target = utcMidnight(day) + minutes * 60_000
  let guess = target
  // The first correction may cross a change of clocks; the second settles on its far side.
  for (let round = 0; round < 2; round++) {
    const shown = zonedParts(new Date(guess), zone)
    if (!shown) break
    guess += target - Date.UTC(shown.year, shown.month - 1, shown.day, shown.hour, shown.minute)
  }
  return new Date(guess).toISOString()
}

/** The instant of a day and time that a person has typed; null if the clocks skip it as they go forward. */
export function typedTimeToUtc(day: string, minutes: number, zone: string): string | null {
  const instant = wallTimeToUtc(day, minutes, zone)
  return dateInZone(instant, zone) === day && minutesInZone(instant, zone) === minutes ? instant : null
}

/** The runtime's list lacks UTC and some current names, such as Asia/Kolkata, so a form passes the zones it holds. */
export function timeZoneChoices(...held: (string | null | undefined)[]): string[] {
  const zones = [...Intl.supportedValuesOf('timeZone'), 'UTC', ...held].filter((zone): zone is string => !!zone)
  return [...new Set(zones)].toSorted()
}
