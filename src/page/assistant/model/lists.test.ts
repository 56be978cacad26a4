/*
 * Checks how a list screen is asked and answered. The first table feeds slots to `listArgs` and
 * compares the arguments for the read; the second feeds server results to `listAnswer` and
 * compares the total and names. The last case covers `answerOrChoices` with one candidate.
 */
import { expect, it } from 'vitest'
import { period, slot, words } from '../testing/slots'
import { answerOrChoices } from './choices'
import { listAnswer, listArgs } from './lists'

const named = (...names: string[]) => names.map(name => ({ name }))
const MARCH = period('2025-03-01', '2025-03-07')

// In the third row the first `date_range` slot lacks `to`. The valid period behind it is not
// tried, so nothing is sent.
it.each([
  [{ search: 'search' }, [words('  ')], []],
  [{}, [words('Nile'), MARCH], []],
  [{ range: ['from', 'to'] }, [slot('date_range', { from: '2025-03-01' }), MARCH], []],
  [{ day: 'serviceDate' }, [MARCH], [{ serviceDate: '2025-03-01' }]],
  [
    { search: 'search', range: ['start', 'end'] },
    [words(' Nile '), MARCH],
    [{ search: 'Nile', start: '2025-03-01', end: '2025-03-07' }],
  ],
] as const)('builds the arguments of a list that takes %j', (parameters, slots, args) => {
  expect(listArgs(parameters)(slots)).toStrictEqual(args)
})

// A total of '57' is text: it is not null, so `count` is not tried, and the one row is counted.
// Blank names still count as rows: eight entries give 8, though five names are kept.
it.each([
  [undefined, { items: named('A'), total: 57, count: 9 }, 57, ['A']],
  [undefined, { items: named('A'), total: null, count: 9 }, 9, ['A']],
  [undefined, { items: named('A'), total: '57', count: 9 }, 1, ['A']],
  [undefined, [], 0, []],
  [undefined, {}, '—', []],
  [undefined, named('', ' ', 'A', 'B', 'C', 'D', 'E', 'F'), 8, ['A', 'B', 'C', 'D', 'E']],
  [
    undefined,
    [{ name: ' ', number: 'N-1', title: ' T ' }, { code: 7 }, { name: 'x'.repeat(70) }],
    3,
    ['T', 'x'.repeat(60)],
  ],
  [['preparing', 'ready'], { ready: named('B'), preparing: named('A'), total: 40 }, 2, ['A', 'B']],
])('answers the list under %j of %j', (keys, result, total, names) => {
  expect(listAnswer(keys)(result)).toEqual({ total, top: { names } })
})

it('drops the label of a lone candidate', () => {
  expect(answerOrChoices([{ label: 'A', params: {}, opens: '1' }])).toStrictEqual({ params: {}, opens: '1' })
})
