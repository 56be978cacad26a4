import {
  cachedDateTimeFormat,
  formatDate,
  partValue,
  stripBidiMarks,
  tokenizeDateFormat,
} from '@velto/i18n/date-display'

/** How a person types dates: digits in the order of their display format, ISO forms, month names. */

type DatePart = 'd' | 'M' | 'y'

export interface TypedDatePattern {
  order: readonly DatePart[]
  separator: string
  /** The display format writes years with two digits. */
  shortYear: boolean
}

export interface DatePartLabels {
  day: string
  month: string
  year: string
  shortYear: string
}

const GREGORIAN = 'gregory'

export const formatHasNames = (format: string | null): boolean => /MMM|EEE/.test(format ?? '')

export function typedDatePattern(format: string | null, locale: string): TypedDatePattern {
  return format && !formatHasNames(format) ? patternOfFormat(format) : patternOfLocale(locale)
}

function patternOfFormat(format: string): TypedDatePattern {
  const pieces = tokenizeDateFormat(format)
  const tokens = pieces.filter((_, place) => place % 2 === 1)
  return {
    order: tokens.map(token => (token.startsWith('d') ? 'd' : token.startsWith('M') ? 'M' : 'y')),
    separator: pieces[2] || '/',
    shortYear: tokens.includes('yy'),
  }
}

function patternOfLocale(locale: string): TypedDatePattern {
  const parts = cachedDateTimeFormat(
    locale,
    { year: 'numeric', month: '2-digit', day: '2-digit' },
    'UTC',
    GREGORIAN,
  ).formatToParts(Date.UTC(2026, 7, 9))
  const letters = { day: 'd', month: 'M', year: 'y' } as const
  const order = parts.flatMap(({ type }) => (type in letters ? [letters[type as keyof typeof letters]] : []))
  if (order.length !== 3) return { order: ['d', 'M', 'y'], separator: '/', shortYear: false }
  const first = parts.findIndex(({ type }) => type in letters)
  const literal = parts.slice(first).find(({ type }) => type === 'literal')
  return { order, separator: stripBidiMarks(literal?.value ?? '').trim() || '/', shortYear: false }
}

/** A calendar day in the pattern. */
export function formatTypedDate(day: string, { order, separator, shortYear }: TypedDatePattern): string {
  const read = /^(\d{4})-(\d{2})-(\d{2})$/.exec(day.trim())
  if (!read) return ''
  const [, year = '', month = '', dayOfMonth = ''] = read
  const texts = { d: dayOfMonth, M: month, y: shortYear ? year.slice(-2) : year }
  return order.map(part => texts[part]).join(separator)
}

export function datePlaceholderFor(pattern: TypedDatePattern, labels: DatePartLabels): string {
  const texts = { d: labels.day, M: labels.month, y: pattern.shortYear ? labels.shortYear : labels.year }
  return pattern.order.map(part => texts[part]).join(pattern.separator)
}

/** `month` counts from 1. */
const daysInMonth = (year: number, month: number): number => new Date(Date.UTC(year, month, 0)).getUTCDate()

function isoDayOf(year: number, month: number, day: number): string | null {
  const exists =
    [year, month, day].every(Number.isInteger) &&
    year >= 1000 &&
    year <= 9999 &&
    month >= 1 &&
    month <= 12 &&
    day >= 1 &&
    day <= daysInMonth(year, month)
  return exists ? `${year}-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')}` : null
}

/** Two digits mean the year nearest to now. */
function expandTwoDigitYear(text: string, now: Date): number {
  if (text.length > 2) return Number(text)
  const thisYear = now.getUTCFullYear()
  const year = thisYear - (thisYear % 100) + Number(text)
  if (year > thisYear + 50) return year - 100
  return year < thisYear - 50 ? year + 100 : year
}

interface MonthName {
  name: string
  month: number
}

/** The months' names in the language and in English, the longest first: "March" must not be read as "Mar". */
function monthNameTable(locale: string): MonthName[] {
  const table: MonthName[] = []
  for (const tag of [locale, 'en']) {
    for (let month = 1; month <= 12; month++) {
      const date = Date.UTC(2026, month - 1, 9)
      for (const style of ['long', 'short'] as const) {
        const alone = cachedDateTimeFormat(tag, { month: style }, 'UTC', GREGORIAN).format(date)
        const inDate = cachedDateTimeFormat(tag, { month: style, day: 'numeric' }, 'UTC', GREGORIAN).formatToParts(date)
        for (const written of [alone, partValue(inDate, 'month')]) {
          const name = stripBidiMarks(written).toLocaleLowerCase(tag).replace(/\.$/, '').trim()
          const known = table.some(entry => entry.name === name && entry.month === month)
          if (name && !/^\d+$/.test(name) && !known) table.push({ name, month })
        }
      }
    }
  }
  return table.toSorted((a, b) => b.name.length - a.name.length)
}

const ISO_LIKE =
  /^(\d{4})[-/.](\d{1,2})[-/.](\d{1,2})(?:[T ](\d{1,2}):(\d{2})(?::\d{2}(?:\.\d+)?)?(?:Z|[+-]\d{2}:?\d{2})?)?$/

/** The typed day as "YYYY-MM-DD"; empty when nothing is typed, null when the text is no date. */
export function parseTypedDate(
  text: string,
  pattern: TypedDatePattern,
  locale = 'en',
  now = new Date(),
): string | null {
  const typed = stripBidiMarks(text).trim()
  if (!typed) return ''
  const iso = ISO_LIKE.exec(typed)
  if (iso) return isoDayOf(Number(iso[1]), Number(iso[2]), Number(iso[3]))
  return /\p{L}/u.test(typed) ? readNamedMonth(typed, locale, now) : readDigits(typed, pattern.order, now)
}

function readNamedMonth(typed: string, locale: string, now: Date): string | null {
  const lower = typed.toLocaleLowerCase(locale)
  const names = monthNameTable(locale)
  const monthIn = (text: string) => names.find(({ name }) => text.includes(name))
  // The first word may be a weekday that reads like a month: "mar, 7 abr 2026" is a Spanish Tuesday in April.
  const found = monthIn(lower.replace(/^\p{L}+/u, '')) ?? monthIn(lower)
  if (!found) return null
  const [first, second, ...more] = lower.replace(found.name, ' ').match(/\d+/g) ?? []
  if (!first || !second || more.length > 0) return null
  const yearFirst = first.length > 2 || (second.length <= 2 && Number(first) > 31)
  const [year, day] = yearFirst ? [first, second] : [second, first]
  return isoDayOf(expandTwoDigitYear(year, now), found.month, Number(day))
}

function readDigits(typed: string, order: readonly DatePart[], now: Date): string | null {
  let runs: string[] = typed.match(/\d+/g) ?? []
  const [only = ''] = runs
  if (runs.length === 1 && (only.length === 8 || only.length === 6)) {
    let at = 0
    runs = order.map(part => only.slice(at, (at += part === 'y' ? only.length - 4 : 2)))
  }
  if (runs.length !== 3) return null
  const of = (part: DatePart) => runs[order.indexOf(part)] ?? ''
  const [year, month, day] = [of('y'), of('M'), of('d')]
  if ((year.length !== 2 && year.length !== 4) || month.length > 2 || day.length > 2) return null
  return isoDayOf(expandTwoDigitYear(year, now), Number(month), Number(day))
}

/** The clock time that a pasted ISO text carries, as "HH:MM". */
export function timeFromIsoText(text: string): string | null {
  const [, , , , hour, minute] = ISO_LIKE.exec(stripBidiMarks(text).trim()) ?? []
  if (!hour || !minute || Number(hour) > 23 || Number(minute) > 59) return null
  return `${hour.padStart(2, '0')}:${minute}`
}

/** Today as "YYYY-MM-DD" on this device. */
export const todayIsoDay = (now = new Date()): string => formatDate(now, { format: 'yyyy-MM-dd' })
