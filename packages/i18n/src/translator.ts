import {
  cachedDateTimeFormat,
  formatDate,
  parseDayOrInstant,
  type DateFormat,
  type DayOrInstant,
  type DisplayCalendar,
} from './date-display'
import { getLanguage, isRtlLocale } from './languages'
import { formatMessage, type MessageParams } from './message'

/** Dotted key to text. */
export type FlatCatalog = Readonly<Record<string, string>>

export type MissingKeyHandler = (key: string, locale: string) => string | undefined

export interface TranslatorOptions {
  locale: string
  catalog: FlatCatalog
  fallbackCatalog?: FlatCatalog
  onMissingKey?: MissingKeyHandler | undefined
  dateFormat?: DateFormat | null
  calendar?: DisplayCalendar
  timeZone?: string | undefined
}

/** One language's texts and formats. It never changes: another language or date preference is another object. */
export type Translator = ReturnType<typeof createTranslator>

const FULL_DATE_KEYS = new Set([
  'year',
  'month',
  'day',
  'timeZone',
  'numberingSystem',
  'hour',
  'minute',
  'second',
  'hour12',
  'hourCycle',
  'dateStyle',
  'timeStyle',
])

/** The person's display format doesn't apply to a partial date or to a date with its weekday. */
const asksFullDate = (options: Intl.DateTimeFormatOptions): boolean =>
  Object.keys(options).every(key => FULL_DATE_KEYS.has(key)) &&
  Boolean(options.dateStyle ?? (options.year && options.month && options.day))

const asksTime = (options: Intl.DateTimeFormatOptions): boolean =>
  Boolean(options.timeStyle ?? options.hour ?? options.minute)

const RELATIVE_UNITS = [
  ['year', 31_536_000],
  ['month', 2_592_000],
  ['week', 604_800],
  ['day', 86_400],
  ['hour', 3_600],
  ['minute', 60],
  ['second', 1],
] as const

const MEDIUM_DATE = { year: 'numeric', month: 'short', day: 'numeric' } as const
const CLOCK = { hour: '2-digit', minute: '2-digit' } as const

export function createTranslator(options: TranslatorOptions) {
  const { locale, catalog, fallbackCatalog = {}, onMissingKey, dateFormat = null, calendar = 'gregory' } = options
  const timeZone = options.timeZone || undefined
  const language = getLanguage(locale)
  const rtl = isRtlLocale(language.code)
  const intlLocale =
    rtl && !language.intlLocale.includes('-u-') ? `${language.intlLocale}-u-nu-latn` : language.intlLocale
  const plurals = new Intl.PluralRules(intlLocale)
  const numberFormats = new Map<string, Intl.NumberFormat>()
  const hasDatePreference = dateFormat !== null || calendar !== 'gregory'

  const number = (value: number, format?: Intl.NumberFormatOptions): string => {
    const key = format ? JSON.stringify(format) : ''
    let formatter = numberFormats.get(key)
    if (!formatter) {
      formatter = new Intl.NumberFormat(intlLocale, format)
      numberFormats.set(key, formatter)
    }
    return formatter.format(value)
  }

  const exactDigits = (digits: number) => ({ minimumFractionDigits: digits, maximumFractionDigits: digits })

  const money = (amount: number, currency: string, precision = 2): string =>
    number(amount / 10 ** precision, { style: 'currency', currency, ...exactDigits(precision) })

  const percent = (value: number, digits = 1): string => number(value, { style: 'percent', ...exactDigits(digits) })

  /** A `Date` is shown in the device's time zone, a string in the person's. */
  const instant = (value: string | Date): DayOrInstant | null =>
    parseDayOrInstant(value, typeof value === 'string' ? timeZone : undefined)

  const preferredDate = (date: Date, zone: string | undefined): string =>
    formatDate(date, { format: dateFormat, locale: intlLocale, calendar, timeZone: zone })

  const clock = (date: Date, zone: string | undefined, wanted: Intl.DateTimeFormatOptions = {}): string => {
    const { hour, minute, second, hour12, hourCycle } = wanted
    const format = {
      hour: hour ?? CLOCK.hour,
      minute: minute ?? CLOCK.minute,
      ...(second && { second }),
      ...(hour12 !== undefined && { hour12 }),
      ...(hourCycle && { hourCycle }),
    }
    return cachedDateTimeFormat(intlLocale, format, zone).format(date)
  }

  const date = (value: string | Date, wanted?: Intl.DateTimeFormatOptions): string => {
    const read = instant(value)
    if (!read) return ''
    const zone = wanted?.timeZone ?? read.timeZone
    if (!hasDatePreference || (wanted && !asksFullDate(wanted)))
      return cachedDateTimeFormat(intlLocale, wanted ?? MEDIUM_DATE, zone).format(read.date)
    const text = preferredDate(read.date, zone)
    return wanted && asksTime(wanted) && !read.isCalendarDay ? `${text} ${clock(read.date, zone, wanted)}` : text
  }

  const dateTime = (value: string | Date): string => {
    const read = instant(value)
    if (!read) return ''
    if (!hasDatePreference)
      return cachedDateTimeFormat(intlLocale, { ...MEDIUM_DATE, ...CLOCK }, read.timeZone).format(read.date)
    const text = preferredDate(read.date, read.timeZone)
    return read.isCalendarDay ? text : `${text} ${clock(read.date, read.timeZone)}`
  }

  const time = (value: string | Date): string => {
    const read = instant(value)
    return read ? clock(read.date, read.timeZone) : ''
  }

  const relative = (value: string | Date): string => {
    const seconds = (new Date(value).getTime() - Date.now()) / 1000
    if (Number.isNaN(seconds)) return ''
    const [unit, size] = RELATIVE_UNITS.find(row => row[1] <= Math.abs(seconds)) ?? (['second', 1] as const)
    return new Intl.RelativeTimeFormat(intlLocale, { numeric: 'auto' }).format(Math.round(seconds / size), unit)
  }

  const list = (texts: readonly string[], type: Intl.ListFormatType = 'conjunction'): string =>
    new Intl.ListFormat(intlLocale, { style: 'long', type }).format(texts)

  /** Keeps a name or number in one piece inside a text that runs the other way. */
  const isolate = (text: string): string => (rtl && text ? `\u2068${text}\u2069` : text)

  const rules = {
    category: (n: number): string => plurals.select(n),
    insert: (value: unknown): string => {
      if (value instanceof Date) return isolate(date(value))
      return isolate(typeof value === 'number' ? number(value) : String(value))
    },
  }

  const has = (key: string): boolean => Object.hasOwn(catalog, key)

  const t = (key: string, params?: MessageParams): string => {
    const text = has(key) ? catalog[key] : Object.hasOwn(fallbackCatalog, key) ? fallbackCatalog[key] : undefined
    return text === undefined ? (onMissingKey?.(key, locale) ?? key) : formatMessage(text, params, rules)
  }

  const dateSettings = () => ({ format: dateFormat, calendar, timeZone, intlLocale })

  return { t, has, number, money, percent, date, dateTime, time, relative, list, dateSettings }
}
