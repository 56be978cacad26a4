import { DAY_MS } from '../dates'
import { type I18nContext, useI18n } from '../i18n'

/** A day by its date alone, in the zone in which times are shown: equal for two instants of the same day. */
export const calendarDay = (instant: string, format: Pick<I18nContext['format'], 'date'>): string =>
  format.date(instant, { year: 'numeric', month: 'numeric', day: 'numeric' })

export const daysAgo = (count: number): string => new Date(Date.now() - count * DAY_MS).toISOString()

/** Today as `calendarDay` writes it. Use it as a dependency of anything that must change at midnight. */
export const useToday = (): string => calendarDay(daysAgo(0), useI18n().format)
