import { expect, test } from 'vitest'
import { id, listOf, record, text } from './readers'

test('a list holds the last record of each entry, and all that have no id', () => {
  const read = listOf(record<{ id: string; said: string }>({ id, said: text }))
  const answer = [{ id: 7, said: 'a' }, null, { id: '7', said: 'b' }, { said: 'c' }, { said: 'c' }, { id: 8 }]
  expect(read(answer).map(({ said }) => said)).toEqual(['b', 'c', 'c', ''])
  const entries = [{ eventId: 'e1', id: '7' }, { eventId: 'e2', id: '7' }, { id: null }, { id: null }]
  expect(listOf(entry => entry)(entries)).toEqual(entries)
})
