import { expect, test } from 'vitest'
import { clockLineParts } from './head-clock'

const now = new Date(2026, 9, 14, 14, 27)

test.each([
  ['the long date of the language', null, 'Wednesday, 14 October 2026'],
  ['the same for a person without a format', { format: null, calendar: 'gregory' }, 'Wednesday, 14 October 2026'],
  ['the chosen format after the weekday', { format: 'dd/MM/yyyy', calendar: 'gregory' }, 'Wednesday 14/10/2026'],
  [
    'both dates of two calendars',
    { format: 'dd/MM/yyyy', calendar: 'gregory+islamic-umalqura' },
    'Wednesday 14/10/2026 · 3 Jumada I 1448',
  ],
])('%s', (_, settings, date) => {
  expect(clockLineParts(now, settings && { ...settings, locale: 'en-GB' }, 'en-GB')).toEqual({ date, time: '14:27' })
})
