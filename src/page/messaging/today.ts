import type { I18nContext } from '../i18n'

/** A day by its date alone, in the zone in which times are shown: equal for a day and for each of its instants. */
export const calendarDay = (dayOrInstant: string, format: Pick<I18nContext['format'], 'date'>): string =>
  format.date(dayOrInstant, { year: 'numeric', month: 'numeric', day: 'numeric' })
