import { expect, test } from 'vitest'
import { blankAgendaDraft, lacksTitle, moveRow, toAgendaInputs } from './agenda-rows'

const rowOf = (filledIn: object) => Object.assign(blankAgendaDraft(), filledIn)

test('a save drops empty rows, trims titles and rounds minutes', () => {
  const rows = [{ title: '  ' }, { title: ' Prices ', minutesAllotted: 12.6, notes: ' as typed ' }]
  expect(toAgendaInputs([rowOf({ title: 'Prices', minutesAllotted: -5 })])).toMatchObject([{ minutesAllotted: 0 }])
  expect(toAgendaInputs(rows.map(rowOf))).toStrictEqual([
    { title: 'Prices', detail: '', presenterUserId: null, minutesAllotted: 13, notes: ' as typed ', decision: '' },
  ])
})

test.each([
  [{ title: ' ' }, false],
  [{ title: 'Prices', notes: 'x' }, false],
  [{ title: ' ', decision: 'They stay.' }, true],
  [{ minutesAllotted: 5 }, true],
])('the row %o lacks a title: %s', (filledIn, expected) => {
  expect(lacksTitle(rowOf(filledIn))).toBe(expected)
})

test.each([
  [0, 1, 'bac'],
  [2, 1, 'acb'],
  [0, -1, 'abc'],
  [2, 3, 'abc'],
])('a move from %d to %d', (from, to, order) => {
  expect(moveRow(['a', 'b', 'c'], from, to).join('')).toBe(order)
})
