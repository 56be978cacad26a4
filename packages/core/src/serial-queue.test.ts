import { setTimeout as pause } from 'node:timers/promises'
import { expect, test } from 'vitest'
import { SerialQueue } from './serial-queue'

test('a failed task lets the next one run, and waiting for all of them never fails', async () => {
  const queue = new SerialQueue()
  const done: string[] = []
  const first = queue.add(async () => {
    await pause(5)
    done.push('first')
    throw new Error('full')
  })
  const second = queue.add(async () => void done.push('second'))
  await expect(first).rejects.toThrow('full')
  await second
  await queue.add(() => Promise.reject(new Error('full'))).catch(() => {})
  await queue.settled()
  expect(done).toEqual(['first', 'second'])
})
