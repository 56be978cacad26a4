import { expect, test } from 'vitest'
import { addressOfWeek, eventsOn, weekAround, weekFromAddress } from './week'

test.each(['2026-3-5', '2026-02-30', '', null])('%o names no week', parameter => {
  expect(weekFromAddress(parameter)).toBeNull()
})

test.each([
  ['2027-03-25', 'Europe/Berlin', 1, '2027-03-21T23:00:00.000Z', 167],
  ['2027-10-28', 'Europe/Berlin', 1, '2027-10-24T22:00:00.000Z', 169],
  ['2027-03-25', 'Africa/Cairo', 6, '2027-03-19T22:00:00.000Z', 168],
])('the week of %s in %s, from weekday %i, starts at %s and has %i hours', (day, zone, weekStartsOn, start, hours) => {
  const { from, to } = weekAround(day, weekStartsOn, zone)
  expect([from, (Date.parse(to) - Date.parse(from)) / 3_600_000]).toEqual([start, hours])
})

test('the current week leaves the address, and other parameters stay', () => {
  const goTo = (day: string) => String(addressOfWeek(new URLSearchParams('week=2027-01-04&x=1'), day, '2027-03-25', 1))
  expect(goTo('2027-03-22')).toBe('x=1')
  expect(goTo('2027-03-15')).toBe('week=2027-03-15&x=1')
})

test('an entry lies on the person’s day of its start; without a readable start it lies nowhere', () => {
  const starts = ['2027-03-11T04:30:00Z', '2027-03-10T14:00:00Z', '2027-03-10T04:59:00Z', 'soon', null]
  const events = starts.map((startsAt, n) => ({
    eventId: `${n}`,
    startsAt,
    busy: false,
    sourceApp: 'booking' as const,
  }))
  expect(eventsOn('2027-03-10', events, 'America/New_York').map(({ eventId }) => eventId)).toEqual(['1', '0'])
})
