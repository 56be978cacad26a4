/** How dates are written: a display format or the language's own, in one of seven display calendars. */

export const DATE_FORMATS = [
  'dd/MM/yyyy',
  'dd-MM-yyyy',
  'dd.MM.yyyy',
  'dd/MM/yy',
  'MM/dd/yyyy',
  'MM-dd-yyyy',
  'yyyy-MM-dd',
  'yyyy/MM/dd',
  'd MMM yyyy',
  'd MMMM yyyy',
  'EEE, d MMM yyyy',
] as const
export type DateFormat = (typeof DATE_FORMATS)[number]

/** The personal choice that means: no pattern, whatever the company prefers. */
export const LOCALE_DATE_FORMAT = 'locale'

/** The Gregorian date, and the Hijri date beside it. */
export const DUAL_CALENDAR = 'gregory+islamic-umalqura'

export const DISPLAY_CALENDARS = [
  'gregory',
  DUAL_CALENDAR,
  'islamic-umalqura',
  'islamic-civil',
  'coptic',
  'persian',
  'buddhist',
] as const
export type DisplayCalendar = (typeof DISPLAY_CALENDARS)[number]

export const DUAL_DATE_SEPARATOR = ' · '

export interface DateDisplay {
  format: DateFormat | null
  calendar: DisplayCalendar
}

export interface DateDisplayChoice {
  dateFormat?: string | null
  calendar?: string | null
}

export const isDateFormat = (value: unknown): value is DateFormat => DATE_FORMATS.some(format => format === value)

export const isDisplayCalendar = (value: unknown): value is DisplayCalendar =>
  DISPLAY_CALENDARS.some(calendar => calendar === value)

/** The person's choice wins, then the company's, then the country's. */
export function resolveDateDisplay(choices: {
  personal: DateDisplayChoice
  company: DateDisplayChoice
  country: { defaultDateFormat?: DateFormat | null; defaultDisplayCalendar?: DisplayCalendar | null } | null
}): DateDisplay {
  const { personal, company, country } = choices
  const formats = [personal.dateFormat, company.dateFormat]
  const calendars = [personal.calendar, company.calendar]
  return {
    format:
      personal.dateFormat === LOCALE_DATE_FORMAT
        ? null
        : (formats.find(isDateFormat) ?? country?.defaultDateFormat ?? null),
    calendar: calendars.find(isDisplayCalendar) ?? country?.defaultDisplayCalendar ?? 'gregory',
  }
}

export interface DayOrInstant {
  date: Date
  timeZone: string | undefined
  isCalendarDay: boolean
}

export function parseDayOrInstant(value: string | Date, zone?: string): DayOrInstant | null {
  if (typeof value === 'string') {
    const day = /^(\d{4})-(\d{2})-(\d{2})$/.exec(value.trim())
    if (day) {
      const date = new Date(Date.UTC(Number(day[1]), Number(day[2]) - 1, Number(day[3])))
      return { date, timeZone: 'UTC', isCalendarDay: true }
    }
  }
  const date = new Date(value)
  return Number.isNaN(date.getTime()) ? null : { date, timeZone: zone, isCalendarDay: false }
}

/** Where the device is now: it may travel while the program runs. */
export const deviceZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone || 'UTC'

const formatters = new Map<string, Intl.DateTimeFormat>()

/** Cached: formatters are costly to build, and dates are formatted on every render. */
export function cachedDateTimeFormat(
  locale: string,
  options: Intl.DateTimeFormatOptions,
  zone?: string,
  calendar?: string,
): Intl.DateTimeFormat {
  const timeZone = zone || options.timeZone || deviceZone()
  const key = JSON.stringify([locale, options, timeZone, calendar ?? null])
  const known = formatters.get(key)
  if (known) return known
  if (formatters.size > 500) formatters.clear()
  const make = (shown?: string) =>
    new Intl.DateTimeFormat(locale, { ...options, timeZone: shown, ...(calendar && { calendar }) })
  let made: Intl.DateTimeFormat
  try {
    made = make(timeZone)
  } catch {
    // The server may name a zone that this platform doesn't know: the device's own is better than no screen at all.
    made = make()
  }
  formatters.set(key, made)
  return made
}

export const partValue = (parts: readonly Intl.DateTimeFormatPart[], type: Intl.DateTimeFormatPartTypes): string =>
  parts.find(part => part.type === type)?.value ?? ''

export const usesArabicComma = (locale: string): boolean => /^(ar|fa|ur)(-|$)/i.test(locale)

/** Bidi marks, which would otherwise end up between a date's digits. */
export const stripBidiMarks = (text: string): string =>
  text.replace(/[\u200e\u200f\u061c\u202a-\u202e\u2066-\u2069]/g, '')

const TOKEN = /(EEE|MMMM|MMM|MM|dd|d|yyyy|yy)/

/** Literals and tokens alternate, with literals at the even indexes. */
export const tokenizeDateFormat = (format: string): string[] => format.split(TOKEN)

export function formatWithPattern(
  date: Date,
  pattern: string,
  locale: string,
  zone?: string,
  calendar?: string,
): string {
  const numbers = cachedDateTimeFormat(
    'en-GB',
    { year: 'numeric', month: '2-digit', day: '2-digit', numberingSystem: 'latn' },
    zone,
    calendar,
  ).formatToParts(date)
  const day = partValue(numbers, 'day')
  const year = partValue(numbers, 'year')
  // Many languages inflect a month's name inside a date.
  const monthName = (month: 'short' | 'long') =>
    partValue(
      cachedDateTimeFormat(
        locale,
        { day: 'numeric', month, year: 'numeric', numberingSystem: 'latn' },
        zone,
        calendar,
      ).formatToParts(date),
      'month',
    )
  const write = (token: string): string => {
    switch (token) {
      case 'EEE':
        return cachedDateTimeFormat(locale, { weekday: 'short' }, zone, calendar).format(date)
      case 'MMMM':
        return monthName('long')
      case 'MMM':
        return monthName('short')
      case 'MM':
        return partValue(numbers, 'month').padStart(2, '0')
      case 'dd':
        return day.padStart(2, '0')
      case 'd':
        return String(Number(day))
      case 'yy':
        return year.slice(-2)
      default:
        return year
    }
  }
  return tokenizeDateFormat(pattern)
    .map((piece, place) => {
      if (place % 2 === 1) return write(piece)
      return usesArabicComma(locale) ? piece.replaceAll(',', '،') : piece
    })
    .join('')
}

export interface DateFormatSettings {
  format: string | null
  locale?: string
  timeZone?: string | undefined
  calendar?: string | null | undefined
}

export function formatDate(value: string | Date, settings: DateFormatSettings): string {
  const { format, locale = 'en', timeZone, calendar } = settings
  const read = parseDayOrInstant(value, timeZone)
  if (!read) return ''
  const dual = calendar === DUAL_CALENDAR
  const base = dual ? 'gregory' : (calendar ?? 'gregory')
  const text = format
    ? formatWithPattern(read.date, format, locale, read.timeZone, base)
    : cachedDateTimeFormat(locale, { year: 'numeric', month: 'short', day: 'numeric' }, read.timeZone, base).format(
        read.date,
      )
  if (!dual) return text
  const hijri = formatWithPattern(read.date, 'd MMMM yyyy', locale, read.timeZone, 'islamic-umalqura')
  return text + DUAL_DATE_SEPARATOR + hijri
}

export function formatDayOrInstant(
  value: string | Date,
  settings: DateFormatSettings & { withTime?: boolean },
): string {
  const read = parseDayOrInstant(value, settings.timeZone)
  if (!read) return ''
  const text = formatDate(value, settings)
  if (!settings.withTime || read.isCalendarDay) return text
  const clock = cachedDateTimeFormat(settings.locale ?? 'en', { hour: '2-digit', minute: '2-digit' }, read.timeZone)
  return `${text} ${clock.format(read.date)}`
}
