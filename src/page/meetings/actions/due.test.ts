import { expect, test } from 'vitest'
import { dueBadge } from './due'

test.each([
  [null, false, 'noDate'],
  ['2027-03-23', false, 'overdue'],
  ['2027-03-23', true, 'due'],
  ['2027-03-24', false, 'dueToday'],
  ['2027-03-25', false, 'due'],
])('due on %s, done: %s', (dueOn, done, key) => {
  expect(dueBadge({ dueOn, done }, '2027-03-24').labelKey).toBe(`meetings.actions.${key}`)
})
