import type { UpcomingMeeting } from '@velto/api-client'
import { expect, test } from 'vitest'
import { pickLiveMeeting } from './live-meeting'

const at = (seconds: number) => new Date(seconds * 1000).toISOString()
const entry = (id: string, start: number, end: number, more: Partial<UpcomingMeeting> = {}) =>
  ({ id, startsAt: at(start), endsAt: at(end), status: 'scheduled', ...more }) as UpcomingMeeting

test.each<[string, UpcomingMeeting[], string?]>([
  ['five minutes ahead', [entry('a', 300, 900)], 'a'],
  ['a second more', [entry('a', 301, 900)]],
  ['at its end, the next in line', [entry('a', -900, 0), entry('b', 60, 900)], 'b'],
  ['of two, the earlier', [entry('b', 0, 900), entry('a', -60, 900, { myResponse: 'needs_action' })], 'a'],
  ['declined', [entry('a', 0, 900, { myResponse: 'declined' })]],
  ['cancelled', [entry('a', 0, 900, { status: 'cancelled' })]],
  ['busy-only', [entry('a', 0, 900, { busy: true })]],
  ['without an end', [entry('a', 0, 900, { endsAt: null })]],
])('the live meeting: %s', (_, entries, id?) => {
  expect(pickLiveMeeting(entries, 0)?.id).toBe(id)
})
