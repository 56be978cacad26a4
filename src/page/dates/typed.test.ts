import { DATE_FORMATS } from '@velto/i18n/date-display'
import { expect, it } from 'vitest'
import {
  datePlaceholderFor,
  formatTypedDate,
  parseTypedDate,
  timeFromIsoText,
  todayIsoDay,
  typedDatePattern,
} from './typed'

const now = new Date('2026-03-05T12:00:00Z')
const read = (text: string, format: string | null = 'dd/MM/yyyy', locale = 'en-US') =>
  parseTypedDate(text, typedDatePattern(format, locale), locale, now)

it('reads back what it writes, in every format and language', () => {
  for (const format of [...DATE_FORMATS, null])
    for (const locale of ['en-US', 'ar-u-nu-latn', 'fr-FR', 'es-ES', 'de-DE', 'tr-TR', 'ru-RU']) {
      const typed = formatTypedDate('2026-03-05', typedDatePattern(format, locale))
      expect(read(typed, format, locale), `${format} ${locale} ${typed}`).toBe('2026-03-05')
    }
})

it.each([
  ['dd.MM.yyyy', 'en-US', 'dd.mm.yyyy'],
  ['dd/MM/yy', 'en-US', 'dd/mm/yy'],
  ['d MMM yyyy', 'de-DE', 'dd.mm.yyyy'],
  [null, 'en-US', 'mm/dd/yyyy'],
])('asks for %s in %s as %s', (format, locale, placeholder) => {
  const labels = { day: 'dd', month: 'mm', year: 'yyyy', shortYear: 'yy' }
  expect(datePlaceholderFor(typedDatePattern(format, locale), labels)).toBe(placeholder)
})

it.each([
  ['5/3/2026', '2026-03-05'],
  ['05.03.26', '2026-03-05'],
  ['050326', '2026-03-05'],
  ['05032026', '2026-03-05'],
  ['2026-3-5', '2026-03-05'],
  ['2026-03-05T23:59:00.000+02:00', '2026-03-05'],
  ['\u200f5/3/2026\u200f', '2026-03-05'],
  ['1/1/76', '2076-01-01'],
  ['1/1/77', '1977-01-01'],
  ['29/02/2024', '2024-02-29'],
  ['31/02/2026', null],
  ['5 3', null],
  ['5/3/026', null],
  ['1234567', null],
  ['  ', ''],
])('reads "%s" as %s', (text, day) => {
  expect(read(text)).toBe(day)
})

it.each([
  ['en-US', '5 March 2026'],
  ['en-US', 'March 5, 26'],
  ['en-US', '2026 Mar 5'],
  ['ar-u-nu-latn', '5 مارس 2026'],
  ['fr-FR', '5 MARS 2026'],
  ['es-ES', '5 de marzo de 2026'],
  ['de-DE', '5. März 2026'],
  ['tr-TR', '5 Mart 2026'],
  ['tr-TR', '5 March 2026'],
  ['ru-RU', '5 марта 2026 г.'],
])('reads the month by its name: %s %s', (locale, text) => {
  expect(read(text, null, locale)).toBe('2026-03-05')
})

it('does not take the weekday for the month', () => {
  expect(read('mar, 7 abr 2026', null, 'es-ES')).toBe('2026-04-07')
})

it('takes no word for a month, nor a month without its day and year', () => {
  expect([read('5 sometime 2026'), read('March 2026'), read('5 March 2026 10:00')]).toEqual([null, null, null])
})

it.each([
  ['2026-03-05 9:30', '09:30'],
  ['2026-03-05T24:00', null],
  ['05/03/2026 10:00', null],
])('finds the time in %s: %s', (text, time) => {
  expect(timeFromIsoText(text)).toBe(time)
})

it('writes today in Gregorian numbers', () => {
  expect(todayIsoDay(new Date(2026, 2, 5, 0, 1))).toBe('2026-03-05')
})
