import { isSupportedLocale, type LanguageCode } from '@velto/i18n'
import { MONTH_NAMES } from './period-words'

export interface MonthMatch {
  /** Midnight UTC of the month's first day and of its last. */
  readonly from: Date
  readonly to: Date
  /** With the year, when one followed. */
  readonly matchedText: string
}

export function endOfMonthUtc(instant: Date): Date {
  const end = new Date(0)
  end.setUTCFullYear(instant.getUTCFullYear(), instant.getUTCMonth() + 1, 0)
  return end
}

/** In English "march" and "may" are verbs as well: they name a month only with a year or after such a word. */
const ALSO_VERBS = new Set(['march', 'may'])
const BEFORE_A_MONTH = /(?:^|\s)(?:in|for|of|during)\s+$/i

/** The first month that the text names, and where. */
export function findMonth(
  text: string,
  language: LanguageCode,
  now: Date,
): { index: number; month: MonthMatch } | null {
  const names = MONTH_NAMES[language]
  const match = new RegExp(String.raw`(?<!\p{L})(${names.join('|')})(?:\s+(\d{4}))?(?!\p{L})`, 'iu').exec(text)
  if (!match) return null
  const [matchedText, typed = '', year] = match
  const name = typed.toLowerCase()
  const month = names.indexOf(name)
  if (month < 0) return null
  if (language === 'en' && ALSO_VERBS.has(name) && !year && !BEFORE_A_MONTH.test(text.slice(0, match.index)))
    return null

  const lastYearBegun = now.getUTCFullYear() - (month > now.getUTCMonth() ? 1 : 0)
  const from = new Date(0)
  from.setUTCFullYear(year ? Number(year) : lastYearBegun, month)
  return { index: match.index, month: { from, to: endOfMonthUtc(from), matchedText } }
}

/** A month without a year is the latest of that name that has begun. */
export function monthInSentence(text: string, language: string, now: Date): MonthMatch | null {
  return isSupportedLocale(language) ? (findMonth(text, language, now)?.month ?? null) : null
}
