import type { Meeting } from '@velto/api-client'
import { formatClock, minutesInZone } from '../../dates'
import type { I18nContext } from '../../i18n'

export const fullDateAndTime = (instant: string, format: I18nContext['format']): string =>
  `${format.date(instant, { dateStyle: 'full' })}, ${format.time(instant)}`

export const startClock = (startsAt: string | null, zone: string): string | null =>
  startsAt ? formatClock(minutesInZone(startsAt, zone) ?? 0) : null

const isOtherZone = (companyZone: string | null | undefined, zone: string) => !!companyZone && companyZone !== zone

const zonePlaceName = (zone: string) => zone.slice(zone.lastIndexOf('/') + 1).replaceAll('_', ' ')

/** The line under a meeting's title. It names the place when the person's clock is not their company's. */
export function whenLine(
  { startsAt, endsAt }: Pick<Meeting, 'startsAt' | 'endsAt'>,
  zone: string,
  companyZone: string | null | undefined,
  { t, format }: Pick<I18nContext, 't' | 'format'>,
): string | null {
  if (!startsAt || !endsAt) return null
  const time = `${fullDateAndTime(startsAt, format)} – ${format.time(endsAt)}`
  return isOtherZone(companyZone, zone) ? t('common.timeInPlace', { time, place: zonePlaceName(zone) }) : time
}
