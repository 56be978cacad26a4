import type { Meeting } from '@velto/api-client'
import { formatClock, minutesInZone } from '../../dates'
import type { I18nContext } from '../../i18n'

export const fullDateAndTime = (instant: string, format: I18nContext['format']): string =>
  `${format.date(instant, { dateStyle: 'full' })}, ${format.time(instant)}`

export const startClock = (startsAt: string | null, zone: string): string | null =>
  startsAt ? formatClock(minutesInZone(startsAt, zone) ?? 0) : null

const isOtherZone = (companyZone: string | null, zone: string) => !!companyZone && companyZone !== zone

const zonePlaceName = (zone: string) => zone.slice(zone.lastIndexOf('/') + 1).replaceAll('_', ' ')

/** Names the place of a time when the person's clock is not their company's. */
export const withPlaceTime = (time: string, zone: string, companyZone: string | null, t: I18nContext['t']): string =>
  isOtherZone(companyZone, zone) ? t('common.timeInPlace', { time, place: zonePlaceName(zone) }) : time

export const whenLine = ({ startsAt, endsAt }: Meeting, format: I18nContext['format']): string | null =>
  startsAt && endsAt ? `${fullDateAndTime(startsAt, format)} – ${format.time(endsAt)}` : null
