import { expect, test } from 'vitest'
import { meetingTarget } from '../routes/links'
import { activeRailItem, countLiveMeetings, railBadgeText, visibleRailItems } from './rail-items'

test('the rail offers what a person may open', () => {
  const rights = new Set(['meetings.chat.read', 'meetings.notes.read'])
  expect(visibleRailItems(right => rights.has(right)).map(({ id }) => id)).toEqual(['chat', 'channels', 'notes'])
})

test.each([
  ['/app/meetings/chat', '', 'chat'],
  ['/app/meetings/chat', '?filter=channels', 'channels'],
  ['/app/meetings/upcoming/a-1', '', 'upcoming'],
  ['/app/meetings/notes', '?filter=channels', 'notes'],
  ['/app/meetings/upcoming-old', '', null],
  ['/app/meetings/dashboard', '', null],
  ['/account', '', null],
])('at %s%s the current item is %s', (path, query, id) => expect(activeRailItem(path, query)).toBe(id))

test.each([
  [0, null],
  [7, '7'],
  [99, '99'],
  [100, '99+'],
])('%i is shown as %s', (count, text) => expect(railBadgeText(count)).toBe(text))

test('a meeting is on from a quarter of an hour before its start until its end', () => {
  const meeting = {
    startsAt: '2026-03-02T10:00:00Z',
    endsAt: '2026-03-02T11:00:00Z',
    status: 'scheduled',
    myResponse: null,
  } as const
  const at = (time: string, change: object = {}) =>
    countLiveMeetings([{ ...meeting, ...change }], Date.parse(`2026-03-02T${time}Z`))
  expect(['09:44:59.999', '09:45:00', '10:59:59.999', '11:00:00'].map(time => at(time))).toEqual([0, 1, 1, 0])
  expect(at('10:30:00', { status: 'cancelled' })).toBe(0)
  expect(at('10:30:00', { myResponse: 'declined' })).toBe(0)
  expect(at('10:30:00', { startsAt: null })).toBe(0)
})

test.each([
  ['meeting=a-1', undefined, '/app/meetings/upcoming/a-1'],
  ['meeting=a-1', 'agendas', '/app/meetings/upcoming/a-1'],
  ['meeting=a%2Fb', undefined, null],
  [`meeting=${'a'.repeat(65)}`, 'minutes', '/app/meetings/upcoming?view=minutes'],
  ['', undefined, null],
])('the query "%s" on the view %s leads to %s', (query, view, target) =>
  expect(meetingTarget(new URLSearchParams(query), view)).toBe(target),
)
