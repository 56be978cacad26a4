import { expect, test } from 'vitest'
import { blankAgendaDraft, moveRow, toAgendaInputs } from './agenda-rows'

test('a save drops blank rows, trims titles and rounds minutes', () => {
  const rows = [{ title: '  ' }, { title: ' Prices ', minutesAllotted: 12.6, notes: ' as typed ' }]
  expect(toAgendaInputs(rows.map(row => Object.assign(blankAgendaDraft(), row)))).toStrictEqual([
    { title: 'Prices', detail: '', presenterUserId: null, minutesAllotted: 13, notes: ' as typed ', decision: '' },
  ])
})

test.each([
  [0, 1, 'bac'],
  [2, 1, 'acb'],
  [0, -1, 'abc'],
  [2, 3, 'abc'],
])('a move from %d to %d', (from, to, order) => {
  expect(moveRow(['a', 'b', 'c'], from, to).join('')).toBe(order)
})
