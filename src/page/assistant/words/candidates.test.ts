/*
 * Runs the row search against a fake read that returns the same rows for every query. Each case
 * pairs slots and a sentence with the expected rows, by index, and the expected query. The picking
 * is thus tested apart from the server's own search.
 */
import { expect, it, vi } from 'vitest'
import { namedBy } from '../model/rows'
import type { SlotValue } from '../model/slots'
import { code, words } from '../testing/slots'
import { findRows, sentenceWords } from './candidates'

const ROWS = ['Nile boat hire', 'Nile hotel', 'Boat repair', 'Desert camp', 'Oasis', 'Delta', 'Gone Nile boat'].map(
  (title, index) => ({ id: `R-${index}`, title }),
)

/**
 * The last row would tie with the first on "nile" and "boat", so its absence from the results
 * shows that filtering comes before matching.
 */
const isKept = (row: unknown) => row !== ROWS[6]

it.each<[string, SlotValue[], string, number[], object | undefined]>([
  ['an exact field, and the record slot first', [words('boat'), code('r-1')], '', [1], { search: 'r-1', pageSize: 25 }],
  ['every word of a slot', [words('BOAT nile')], 'oasis', [0], { search: 'BOAT nile', pageSize: 25 }],
  ['the server’s first five when none matches', [words('zzz')], '', [0, 1, 2, 3, 4], { search: 'zzz', pageSize: 25 }],
  ['the most words of the sentence', [], 'the Nile boat, please', [0], { pageSize: 100 }],
  ['equal scores in list order', [], 'boat', [0, 2], { pageSize: 100 }],
  ['an exact field over any score', [], 'Nile boat R-4.', [4], { pageSize: 100 }],
  ['nothing without a shared word', [], 'pyramids', [], { pageSize: 100 }],
  ['nothing, unread, for stop words', [], 'show me this für завтра ok', [], undefined],
])('finds %s', async (_, slots, sentence, found, query) => {
  const read = vi.fn<() => Promise<unknown>>().mockResolvedValue({ items: ROWS })
  const rows = await findRows(
    slots,
    { read, text: String, sentence },
    'tasks.list',
    {},
    namedBy('title'),
    ['id'],
    isKept,
  )
  expect(rows).toEqual(found.map(index => ROWS[index]))
  // Stop words alone must end the search before any read, not just give an empty result.
  expect(read.mock.calls).toEqual(query ? [['tasks.list', query]] : [])
})

it('keeps the marks inside a word, and each word once', () => {
  // "to" is too short, and the second number equals the first once its hyphen is trimmed and its
  // case folded.
  expect(sentenceWords('Send «INV-7.2»... to O’Neil’, -inv-7.2')).toEqual(['send', 'inv-7.2', 'o’neil'])
})
