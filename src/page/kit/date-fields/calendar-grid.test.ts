import { expect, test } from 'vitest'
import {
  addIsoDays,
  addIsoMonths,
  dayAfterKey,
  isIsoDay,
  isoDayInRange,
  monthGrid,
  openingDay,
  secondaryCalendarOf,
} from './calendar-grid'

test.each([
  ['2024-01-31', 1, '2024-02-29'],
  ['2024-03-31', -1, '2024-02-29'],
  ['2025-12-15', 1, '2026-01-15'],
  ['2024-02-29', 12, '2025-02-28'],
  ['9999-12-31', 1, '9999-12-31'],
])('%s and %i months is %s', (day, months, result) => {
  expect(addIsoMonths(day, months)).toBe(result)
})

test('a clock change neither loses nor doubles a day', () => {
  expect(addIsoDays('2026-03-28', 2)).toBe('2026-03-30')
  expect(addIsoDays('2026-10-26', -2)).toBe('2026-10-24')
})

test('only real days bound a calendar or are chosen in it', () => {
  expect(['2026-02-28', '2026-02-31', '2026-13-01', '26-1-1', ''].map(isIsoDay)).toEqual([
    true,
    false,
    false,
    false,
    false,
  ])
  expect(isoDayInRange('2026-10-01', undefined, 'soon')).toBe(true)
  expect(isoDayInRange('2026-10-01', '2026-10-02')).toBe(false)
  expect(isoDayInRange('2026-10-02', '2026-10-02', '2026-10-02')).toBe(true)
})

test('a month that begins on a Sunday starts where the week does', () => {
  expect(monthGrid('2026-11-20', 0)[0]?.[0]).toBe('2026-11-01')
  const fromMonday = monthGrid('2026-11-20', 1).flat()
  expect(fromMonday.slice(5, 7)).toEqual(['2026-10-31', '2026-11-01'])
  expect(fromMonday).toHaveLength(42)
})

test.each([
  ['2026-10-16', undefined, undefined, '2026-10-16'],
  ['nonsense', undefined, undefined, '2026-12-26'],
  ['', '2026-01-01', '2026-01-31', '2026-01-01'],
  ['', undefined, '2026-01-31', '2026-12-26'],
])('a calendar with the value "%s" from %s to %s opens on %s', (value, min, max, day) => {
  expect(openingDay(value, '2026-12-26', min, max)).toBe(day)
})

test('keys move by day, week, month and year, along the reading direction', () => {
  const press = (key: string, { shiftKey = false, isRtl = false } = {}) =>
    dayAfterKey('2026-10-16', { key, shiftKey }, isRtl, 1)
  expect({
    left: press('ArrowLeft'),
    leftInRtl: press('ArrowLeft', { isRtl: true }),
    down: press('ArrowDown'),
    month: press('PageUp'),
    year: press('PageDown', { shiftKey: true }),
    home: press('Home'),
    end: press('End'),
    other: press('a'),
  }).toEqual({
    left: '2026-10-15',
    leftInRtl: '2026-10-17',
    down: '2026-10-23',
    month: '2026-09-16',
    year: '2027-10-16',
    home: '2026-10-12',
    end: '2026-10-18',
    other: null,
  })
})

test('a second calendar stands beside every one but the plain Gregorian', () => {
  expect(['gregory', 'gregory+islamic-umalqura', 'persian'].map(secondaryCalendarOf)).toEqual([
    null,
    'islamic-umalqura',
    'persian',
  ])
})
