import { expect, it } from 'vitest'
import { DATE_FORMATS, DISPLAY_CALENDARS, formatDate, formatDayOrInstant, resolveDateDisplay } from './date-display'

it('writes a day in every format', () => {
  expect(DATE_FORMATS.map(format => formatDate('2026-03-05', { format }))).toEqual([
    '05/03/2026',
    '05-03-2026',
    '05.03.2026',
    '05/03/26',
    '03/05/2026',
    '03-05-2026',
    '2026-03-05',
    '2026/03/05',
    '5 Mar 2026',
    '5 March 2026',
    'Thu, 5 Mar 2026',
  ])
})

it('writes a day in every calendar', () => {
  const written = DISPLAY_CALENDARS.map(calendar => formatDate('2026-03-05', { format: 'dd/MM/yyyy', calendar }))
  expect(written).toEqual([
    '05/03/2026',
    '05/03/2026 · 16 Ramadan 1447',
    '16/09/1447',
    '16/09/1447',
    '26/06/1742',
    '14/12/1404',
    '05/03/2569',
  ])
})

it.each([
  ['ar-u-nu-latn', 'EEE, d MMM yyyy', 'الخميس، 5 مارس 2026'],
  ['ru-RU', 'd MMMM yyyy', '5 марта 2026'],
  ['de-DE', null, '5. März 2026'],
])('names the month as %s does inside a date', (locale, format, text) => {
  expect(formatDate('2026-03-05', { format, locale })).toBe(text)
})

it('adds the time to an instant only', () => {
  const settings = { format: 'yyyy-MM-dd', locale: 'de-DE', timeZone: 'Europe/Istanbul', withTime: true }
  expect(formatDayOrInstant('2026-03-05T22:30:00Z', settings)).toBe('2026-03-06 01:30')
  expect(formatDayOrInstant('2026-03-05', settings)).toBe('2026-03-05')
})

it('shows the time of the device for an account whose zone the platform does not know', () => {
  const written = (timeZone?: string) =>
    formatDayOrInstant('2026-03-05T12:00:00Z', { format: null, timeZone, withTime: true })
  expect(written('Atlantis/Capital')).toBe(written())
})

it('shows the time of where the device is by now', () => {
  const zone = process.env.TZ
  const clockIn = (place: string) => {
    process.env.TZ = place
    return formatDayOrInstant('2026-12-27T15:45:00Z', { format: 'dd/MM', locale: 'en-GB', withTime: true })
  }
  expect([clockIn('Europe/London'), clockIn('America/New_York')]).toEqual(['27/12 15:45', '27/12 10:45'])
  if (zone === undefined) delete process.env.TZ
  else process.env.TZ = zone
})

const SAUDI = { defaultDateFormat: 'dd/MM/yyyy', defaultDisplayCalendar: 'gregory+islamic-umalqura' } as const
it.each([
  ['the language', { dateFormat: 'locale' }, { dateFormat: 'dd.MM.yyyy' }, null, null, 'gregory'],
  [
    'the person',
    { dateFormat: 'yyyy-MM-dd' },
    { dateFormat: 'dd.MM.yyyy' },
    SAUDI,
    'yyyy-MM-dd',
    SAUDI.defaultDisplayCalendar,
  ],
  [
    'the company',
    { dateFormat: 'd/M' },
    { dateFormat: 'MM/dd/yyyy', calendar: 'persian' },
    SAUDI,
    'MM/dd/yyyy',
    'persian',
  ],
  ['the country', {}, { calendar: 'lunar' }, SAUDI, 'dd/MM/yyyy', SAUDI.defaultDisplayCalendar],
])('follows %s', (_, personal, company, country, format, calendar) => {
  expect(resolveDateDisplay({ personal, company, country })).toEqual({ format, calendar })
})
