// A period key names a period for the cross-app reads: a relative one such as "lastMonth", or a month as "YYYY-MM".

import { isRecord } from '@velto/api-client/json'
import { lookUp } from '@velto/core'
import { type LanguageCode, LOCALES } from '@velto/i18n'
import type { SlotValue } from '../model/slots'
import { endOfMonthUtc, findMonth } from './months'
import { RELATIVE_PERIOD_KEYS, RELATIVE_PERIOD_PHRASES } from './period-words'

const MAX_MONTHS_PER_LANGUAGE = 4

interface DateRange {
  readonly from: string
  readonly to: string
  readonly relativeKey?: unknown
}

interface Mention {
  readonly index: number
  readonly key: string
}

function relativeMentions(text: string): Mention[] {
  // The word's end is left open, for the suffixes of Turkish.
  const startsAWord = (index: number) => index >= 0 && !/\p{L}$/u.test(text.slice(0, index))
  return Object.entries(RELATIVE_PERIOD_PHRASES).flatMap(([key, phrases]) => {
    const index = phrases.map(phrase => text.indexOf(phrase)).find(startsAWord)
    return index === undefined ? [] : [{ index, key }]
  })
}

function monthMentions(text: string, language: LanguageCode, now: Date): Mention[] {
  const mentions: Mention[] = []
  let start = 0
  while (mentions.length < MAX_MONTHS_PER_LANGUAGE) {
    const found = findMonth(text.slice(start), language, now)
    if (!found) break
    mentions.push({ index: start + found.index, key: found.month.from.toISOString().slice(0, 7) })
    start += found.index + found.month.matchedText.length
  }
  return mentions
}

/** The periods that a sentence names in any of the languages, each once, in the sentence's order. */
export function periodKeysIn(sentence: string, now: Date): string[] {
  const text = sentence.toLowerCase().normalize('NFKC')
  const mentions = [...relativeMentions(text), ...LOCALES.flatMap(({ code }) => monthMentions(text, code, now))]
  return [...new Set(mentions.toSorted((a, b) => a.index - b.index).map(({ key }) => key))]
}

/** "YYYY-MM" when the range is exactly one calendar month. */
export function wholeMonthKey({ from, to }: DateRange): string | undefined {
  const month = /^(\d{4}-(?:0[1-9]|1[0-2]))-01$/.exec(from)?.[1]
  return month && to === `${month}-${endOfMonthUtc(new Date(from)).getUTCDate()}` ? month : undefined
}

const isDateRange = (value: unknown): value is DateRange =>
  isRecord(value) && typeof value.from === 'string' && typeof value.to === 'string'

const dateRangesOf = (slots: readonly SlotValue[]): DateRange[] =>
  slots
    .filter(({ type }) => type === 'date_range')
    .map(({ value }) => value)
    .filter(isDateRange)

function keyOfRange(range: DateRange | undefined): string | undefined {
  if (!range) return undefined
  const relative = typeof range.relativeKey === 'string' ? lookUp(RELATIVE_PERIOD_KEYS)(range.relativeKey) : undefined
  return relative ?? wholeMonthKey(range)
}

/** The first date range as a key. Any other span of days has none: these reads take no plain dates. */
export const periodKeyOf = (slots: readonly SlotValue[]): string | undefined => keyOfRange(dateRangesOf(slots)[0])

/** The period asked about and, when two are named, the one to compare it with. */
export function salesPeriods(
  slots: readonly SlotValue[],
  sentence: string | undefined,
  now: Date,
): (string | undefined)[] {
  const named = periodKeysIn(sentence ?? '', now)
  if (named.length >= 2) return named.slice(0, 2)
  const ranges = dateRangesOf(slots)
  return ranges.length >= 2 ? ranges.slice(0, 2).map(keyOfRange) : [periodKeyOf(slots) ?? named[0]]
}
