import { networkError, VeltoApiError } from '@velto/api-client/errors'
import { afterEach, expect, test, vi } from 'vitest'
import { LostAnswer, type Outgoing, sendFileOnce, sendOnce } from './send-once'

afterEach(() => vi.restoreAllMocks())

const outgoing = (more: Partial<Outgoing>): Outgoing => ({
  post: vi.fn().mockRejectedValue(networkError()),
  read: vi.fn().mockRejectedValue(networkError()),
  hasArrived: () => false,
  subscribe: () => () => {},
  ...more,
})

test('a server that never answers is given up after half a minute', async () => {
  const limits: number[] = []
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(limit => {
    limits.push(limit)
    return AbortSignal.abort()
  })
  await expect(sendOnce(outgoing({}))).rejects.toBeInstanceOf(LostAnswer)
  expect(limits).toHaveLength(2)
  expect(limits.reduce((sum, limit) => sum + limit)).toBeLessThanOrEqual(30_000)
})

test('a refused message is not looked for', async () => {
  const refusal = new VeltoApiError({ code: 'forbidden', status: 403, message: '' })
  const message = outgoing({ post: () => Promise.reject(refusal) })
  await expect(sendOnce(message)).rejects.toBe(refusal)
  expect(message.read).not.toHaveBeenCalled()
})

test('a message that stands in the conversation is sent, however slow its answer is', async () => {
  let arrive = () => {}
  const subscribe = (listener: () => void) => {
    arrive = listener
    return () => {}
  }
  const sending = sendOnce(outgoing({ post: () => new Promise(() => {}), hasArrived: () => true, subscribe }))
  arrive()
  await sending
})

test('a file whose answer was lost is looked for before it goes out again', async () => {
  const file = new Blob(['cone 6'])
  let arrived = false
  const message = outgoing({ hasArrived: () => arrived })
  await expect(sendFileOnce(file, message)).rejects.toThrow()
  await expect(sendFileOnce(file, message)).rejects.toThrow()
  vi.mocked(message.read).mockImplementation(async () => void (arrived = true))
  await sendFileOnce(file, message)
  expect(message.post).toHaveBeenCalledTimes(1)
})
