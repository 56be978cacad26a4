/*
 * Checks how periods are read from sentences and slots, from single months up to the pair that a
 * sales question compares. The current time is passed in as a fixed instant, which settles the
 * year of a month named without one. The later groups build on the earlier rules: a sales question
 * combines the sentence's keys with those of the slots.
 */
import { describe, expect, it } from 'vitest'
import type { SlotValue } from '../model/slots'
import { endOfMonthUtc, monthInSentence } from './months'
import { periodKeyOf, periodKeysIn, salesPeriods } from './periods'

const MARCH = new Date('2026-03-10T12:00Z')
/**
 * Late on the year's last day in UTC, so a reading in local time could slip into January. No month
 * lies ahead of it, so each month named without a year falls in 2026.
 */
const DECEMBER = new Date('2026-12-31T23:30Z')

const slot = (value: unknown, type: SlotValue['type'] = 'date_range'): SlotValue => ({
  type,
  text: '',
  value,
  confidence: 1,
})
const range = (from: string, to: string, relativeKey?: string) => slot({ from, to, relativeKey })
/**
 * Also a whole calendar month, so the result "lastMonth" shows that the relative key goes before
 * "2026-02".
 */
const LAST_MONTH = range('2026-02-01', '2026-02-28', 'last_month')
const A_WEEK = range('2026-02-03', '2026-02-10')

describe('months', () => {
  it('end on their last day, at midnight UTC', () => {
    expect(endOfMonthUtc(new Date('2024-02-10T23:59Z'))).toEqual(new Date('2024-02-29'))
    expect(endOfMonthUtc(DECEMBER)).toEqual(new Date('2026-12-31'))
  })

  // In March 2026, May has not begun, so a bare "may" means 2025. In "2024x" the letter spoils the
  // year, and the month is then matched without it.
  it.each([
    ['sales in may', 'en', '2025-05-01', '2025-05-31', 'may'],
    ['we May 2026', 'en', '2026-05-01', '2026-05-31', 'May 2026'],
    ['FOR March', 'en', '2026-03-01', '2026-03-31', 'March'],
    ['février 2024x', 'fr', '2026-02-01', '2026-02-28', 'février'],
    ['مارس ٢٠٢٤', 'ar', '2026-03-01', '2026-03-31', 'مارس'],
  ])('"%s" in %s', (text, language, from, to, matchedText) => {
    expect(monthInSentence(text, language, MARCH)).toEqual({ from: new Date(from), to: new Date(to), matchedText })
  })

  // A rejected "may" ends the search, so October is not reached. The long s in "auguſt" matches
  // the pattern without regard to case, but lower-casing keeps it, so the name is not found in the
  // list.
  it.each([
    ['may we compare october', 'en'],
    ['within march', 'en'],
    ['mayor', 'es'],
    ['в январе', 'ru'],
    ['auguſt', 'en'],
    ['june', 'constructor'],
  ])('"%s" in %s names none', (text, language) => {
    expect(monthInSentence(text, language, MARCH)).toBeNull()
  })
})

describe('period keys', () => {
  it.each([
    ['compare October with August sales', ['2026-10', '2026-08']],
    ['sales last month vs this month', ['lastMonth', 'thisMonth']],
    ['june, last year, and june again', ['2026-06', 'lastYear']],
    ['junebug yesterday june', ['yesterday', '2026-06']],
    ['bu ayki satışlar', ['thisMonth']],
    ['fichier', []],
    ['ｔｏｄａｙ', ['today']],
    ['مبيعات الشهر الماضي', ['lastMonth']],
    ['january february june july october', ['2026-01', '2026-02', '2026-06', '2026-07']],
  ])('in "%s"', (sentence, keys) => {
    expect(periodKeysIn(sentence, DECEMBER)).toEqual(keys)
  })

  // Only the first valid date range counts, even when a later one has a key. February 2024 has 29
  // days, so a range ending on the 28th is no whole month.
  it.each([
    [[LAST_MONTH], 'lastMonth'],
    [[range('2026-02-01', '2026-02-28', 'constructor')], '2026-02'],
    [[range('2024-02-01', '2024-02-28')], undefined],
    [[range('2026-13-01', '2026-13-NaN')], undefined],
    [[A_WEEK, LAST_MONTH], undefined],
    [[slot({ from: '2026-01-01' }), slot(null), slot(A_WEEK.value, 'text'), LAST_MONTH], 'lastMonth'],
  ])('of the slots %j', (slots, key) => {
    expect(periodKeyOf(slots)).toBe(key)
  })

  // Two periods in the sentence win over the slots, and two ranges win over a single mention.
  // Otherwise the slot's key comes first, and the sentence fills in when the range has none, as
  // with the week and "today".
  it.each([
    [[A_WEEK, LAST_MONTH], 'this year, last year, today', ['thisYear', 'lastYear']],
    [[A_WEEK, LAST_MONTH], 'today', [undefined, 'lastMonth']],
    [[LAST_MONTH], 'today', ['lastMonth']],
    [[A_WEEK], 'today', ['today']],
    [[], undefined, [undefined]],
  ])('of a sales question with %j and "%s"', (slots, sentence, keys) => {
    expect(salesPeriods(slots, sentence, MARCH)).toStrictEqual(keys)
  })
})
