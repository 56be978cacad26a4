import type { CalendarEvent } from '@velto/api-client'
import { addDays, dateInZone, dateRange, startOfWeek, wallTimeToUtc } from '../../dates'
import { isIsoDay } from '../../kit'

export interface Week {
  firstDay: string
  days: string[]
  /** Midnight to midnight in the person's zone: an hour more or less when the clocks change. */
  from: string
  to: string
}

export const weekFromAddress = (parameter: string | null): string | null =>
  parameter !== null && isIsoDay(parameter) ? parameter : null

export function weekAround(day: string, weekStartsOn: number, zone: string): Week {
  const firstDay = startOfWeek(day, weekStartsOn)
  return {
    firstDay,
    days: dateRange(firstDay, 7),
    from: wallTimeToUtc(firstDay, 0, zone),
    to: wallTimeToUtc(addDays(firstDay, 7), 0, zone),
  }
}

/** The address of the week that holds `day`. The current week has no parameter, so that it follows the date. */
export function addressOfWeek(address: URLSearchParams, day: string, today: string, weekStartsOn: number) {
  const next = new URLSearchParams(address)
  if (startOfWeek(day, weekStartsOn) === startOfWeek(today, weekStartsOn)) next.delete('week')
  else next.set('week', day)
  return next
}

export type PlacedEvent = CalendarEvent & { startsAt: string }

/** The entries that start on a day of the zone, earliest first. */
export const eventsOn = (day: string, events: CalendarEvent[], zone: string): PlacedEvent[] =>
  events
    .filter((event): event is PlacedEvent => !!event?.startsAt && dateInZone(event.startsAt, zone) === day)
    .toSorted((a, b) => Date.parse(a.startsAt) - Date.parse(b.startsAt))
