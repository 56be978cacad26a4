import type { Meeting } from '@velto/api-client'
import { usesArabicComma } from '@velto/i18n/date-display'
import { formatClock, minutesInZone } from '../../dates'
import type { I18nContext } from '../../i18n'

export function fullDateAndTime(instant: string, { format, locale }: I18nContext): string {
  const comma = usesArabicComma(locale) ? '،' : ','
  return `${format.date(instant, { dateStyle: 'full' })}${comma} ${format.time(instant)}`
}

export const startClock = (startsAt: string | null, zone: string): string | null =>
  startsAt ? formatClock(minutesInZone(startsAt, zone) ?? 0) : null

/** The company may write an instant in another form than this page. */
export const isSameInstant = (a: string | null, b: string | null): boolean =>
  a === b || Date.parse(a ?? '') === Date.parse(b ?? '')

/** The meeting at its new time, as long as before. */
export function movedTo(startsAt: string, meeting: Meeting): Meeting {
  const length = Date.parse(meeting.endsAt ?? '') - Date.parse(meeting.startsAt ?? '')
  return { ...meeting, startsAt, endsAt: length > 0 ? new Date(Date.parse(startsAt) + length).toISOString() : null }
}

const isOtherZone = (companyZone: string | null, zone: string) => !!companyZone && companyZone !== zone

const zonePlaceName = (zone: string) => zone.slice(zone.lastIndexOf('/') + 1).replaceAll('_', ' ')

/** Names the place of a time when the person's clock is not their company's. */
export const withPlaceTime = (time: string, zone: string, companyZone: string | null, t: I18nContext['t']): string =>
  isOtherZone(companyZone, zone) ? t('common.timeInPlace', { time, place: zonePlaceName(zone) }) : time

export const whenLine = ({ startsAt, endsAt }: Meeting, i18n: I18nContext): string | null =>
  startsAt && endsAt ? `${fullDateAndTime(startsAt, i18n)} – ${i18n.format.time(endsAt)}` : null
