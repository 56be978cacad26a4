import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { createTranslator, type TranslatorOptions } from './translator'

const speak = (locale: string, text = '', more: Partial<TranslatorOptions> = {}) =>
  createTranslator({ locale, catalog: { text }, ...more })

const isolated = (text: string) => `\u2068${text}\u2069`

const DAYS = {
  en: '{count, plural, one {# day} other {# days}}',
  ar: '{count, plural, zero {لا أيام} one {يوم واحد} two {يومان} few {# أيام} many {# يومًا} other {# يوم}}',
  fr: '{count, plural, one {# jour} other {# jours}}',
  ru: '{count, plural, one {# результат} few {# результата} many {# результатов} other {# результата}}',
}

describe('plural forms', () => {
  it.each([
    ['en', undefined, '0 days'],
    ['en', 1, '1 day'],
    ['en', 1200, '1,200 days'],
    ['ar', 0, 'لا أيام'],
    ['ar', 1, 'يوم واحد'],
    ['ar', 2, 'يومان'],
    ['ar', 3, `${isolated('3')} أيام`],
    ['ar', 11, `${isolated('11')} يومًا`],
    ['ar', 100, `${isolated('100')} يوم`],
    ['fr', 0, '0 jour'],
    ['fr', 1_000_000, '1\u202f000\u202f000 jours'],
    ['ru', 1.5, '1,5 результата'],
    ['ru', 3, '3 результата'],
    ['ru', 11, '11 результатов'],
    ['ru', 21, '21 результат'],
  ] as const)('%s %s: %s', (locale, count, text) => {
    expect(speak(locale, DAYS[locale]).t('text', { count })).toBe(text)
  })

  const STATES =
    '{feed, plural, =0 {None.} =1 {From {main}.} one {never} other {# of {main}}} Then {n, plural, other {#!}}'
  it.each([
    [STATES, { feed: 0, main: 'EUR', n: 5 }, 'None. Then 5!'],
    [STATES, { feed: 1, main: 'EUR', n: 5 }, 'From EUR. Then 5!'],
    [STATES, { feed: 7, main: '{n}', n: 5 }, '7 of {n} Then 5!'],
    ['#{a}, {count, plural, one {# day', { a: 'x', count: 1 }, '#x, {count, plural, one {# day'],
    ["It's { {a} } {missing}", { a: 'x' }, "It's { x } {missing}"],
    ['{constructor}', {}, '{constructor}'],
    ['{a}', undefined, '{a}'],
  ])('%s with %o', (text, params, shown) => {
    expect(speak('en', text).t('text', params)).toBe(shown)
  })
})

it('falls back to English, then to the key', () => {
  const { t, has } = speak('de', 'Tag', { fallbackCatalog: { other: 'Hour' } })
  expect([t('text'), t('other'), has('other'), t('toString')]).toEqual(['Tag', 'Hour', false, 'toString'])
})

it('sets inserted values apart in Arabic, empty ones excepted', () => {
  const { t } = speak('ar', 'صفحة {page} من {name}{none}')
  expect(t('text', { page: 3, name: 'Lyon', none: '' })).toBe(`صفحة ${isolated('3')} من ${isolated('Lyon')}`)
})

it.each([
  ['en', 12345, 'EUR', 2, '€123.45'],
  ['en', 5, 'KWD', 3, 'KWD\u00a00.005'],
  ['de', 120000, 'EUR', 2, '1.200,00\u00a0€'],
])('writes money in %s', (locale, amount, currency, precision, text) => {
  expect(speak(locale).money(amount, currency, precision)).toBe(text)
})

describe('dates', () => {
  const instant = '2026-03-05T23:30:00Z'
  const inRiyadh = { timeZone: 'Asia/Riyadh' }
  const pattern = { dateFormat: 'dd/MM/yyyy', ...inRiyadh } as const

  it.each([
    ['a day in every zone', inRiyadh, '2026-03-05', undefined, 'Mar 5, 2026'],
    ['an instant in the zone of the person', inRiyadh, instant, undefined, 'Mar 6, 2026'],
    ['the preferred format', pattern, instant, undefined, '06/03/2026'],
    ['a part of a date past the preference', pattern, instant, { day: 'numeric', month: 'short' }, 'Mar 6'],
    [
      'a date with its time in the preferred format',
      pattern,
      instant,
      { year: 'numeric', month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit', hourCycle: 'h23' },
      '06/03/2026 02:30',
    ],
    [
      'a date in a zone that the platform does not know',
      {},
      '2026-03-05T12:00:00Z',
      { dateStyle: 'medium', timeZone: 'Atlantis/Capital' },
      'Mar 5, 2026',
    ],
    ['nothing for what is no date', pattern, 'soon', undefined, ''],
  ] as const)('%s', (_, preference, value, options, text) => {
    expect(speak('en', '', preference).date(value, options)).toBe(text)
  })
})

describe('relative times', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-05T12:00:00Z') }))
  afterEach(() => vi.useRealTimers())

  it.each([
    ['2026-03-05T11:58:30Z', '1 minute ago'],
    ['2026-03-05T12:01:30Z', 'in 2 minutes'],
    ['2026-03-04T12:00:00Z', 'yesterday'],
    ['2026-03-05T12:00:00Z', 'now'],
    ['soon', ''],
  ])('%s: %s', (value, text) => {
    expect(speak('en').relative(value)).toBe(text)
  })
})
