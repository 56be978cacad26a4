import { expect, test } from 'vitest'
import { looksLikeFullTime, parseTypedTime } from './typed-time'

test.each([
  ['  ', '', ''],
  ['9', null, '09:00'],
  ['930', '09:30', '09:30'],
  ['0930', '09:30', '09:30'],
  ['9h30', '09:30', '09:30'],
  ['9.30', '09:30', '09:30'],
  ['9 30', '09:30', '09:30'],
  ['9:3', null, null],
  ['9h', null, null],
  ['7pm', '19:00', '19:00'],
  ['7 p.m.', '19:00', '19:00'],
  ['7 p m', '19:00', '19:00'],
  ['7:30 PM', '19:30', '19:30'],
  ['12am', '00:00', '00:00'],
  ['12pm', '12:00', '12:00'],
  ['0am', null, null],
  ['13pm', null, null],
  ['2359', '23:59', '23:59'],
  ['2400', null, null],
  ['24', null, null],
  ['12345', null, null],
  ['٠٩:٣٠', '09:30', '09:30'],
  ['۱۲:۴۵', '12:45', '12:45'],
])('"%s" is %s, and %s when an hour is enough', (text, full, loose) => {
  expect(parseTypedTime(text)).toBe(full)
  expect(parseTypedTime(text, false)).toBe(loose)
})

test('only four digits end a time while it is typed', () => {
  expect(['09:30', '0930', '٠٩:٣٠', '9:30', '930', '09:3'].map(looksLikeFullTime)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ])
})
