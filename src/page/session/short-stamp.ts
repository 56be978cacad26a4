import { cachedDateTimeFormat } from '@velto/i18n'

const FIELDS = {
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
} as const

function partsIn(instant: number, timeZone: string | undefined): Record<string, string> {
  const parts = cachedDateTimeFormat('en-GB', FIELDS, timeZone).formatToParts(instant)
  return Object.fromEntries(parts.map(({ type, value }) => [type, value]))
}

/** The time alone for an instant of today, date and time for any other. */
export function shortStamp(instant: string, now: number, timeZone?: string): string {
  const at = partsIn(Date.parse(instant), timeZone)
  const today = partsIn(now, timeZone)
  const dayOf = ({ day, month, year }: Record<string, string>) => `${day}/${month}/${year}`
  const time = `${at.hour}:${at.minute}`
  return dayOf(at) === dayOf(today) ? time : `${dayOf(at)} ${time}`
}
