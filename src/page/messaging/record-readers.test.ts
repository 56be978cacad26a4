import { expect, test } from 'vitest'
import { readBatch } from './record-readers'

test('a batch holds the last record of a message that changed twice, and the wait that the company asks for', () => {
  const sent = { id: 'm1', channelId: 'a', seq: 1, kind: 'text', body: 'wrong list', deleted: false }
  const read = (pollAfterMs?: unknown) =>
    readBatch({ pollAfterMs, messages: [sent, { ...sent, body: '', deleted: true }] })
  expect(read(0)).toMatchObject({ pollAfterMs: 0, messages: [{ body: '', deleted: true }] })
  expect([read().pollAfterMs, read('soon').pollAfterMs]).toEqual([1000, 1000])
})
