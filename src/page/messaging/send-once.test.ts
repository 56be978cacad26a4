import { networkError, VeltoApiError } from '@velto/api-client/errors'
import { afterEach, expect, test, vi } from 'vitest'
import { LostAnswer, type Outgoing, sendFileOnce, sendOnce } from './send-once'

afterEach(() => vi.restoreAllMocks())

const outgoing = (more: Partial<Outgoing>): Outgoing => ({
  content: 'ok',
  post: vi.fn().mockRejectedValue(networkError()),
  newest: 0,
  own: () => [],
  read: vi.fn().mockRejectedValue(networkError()),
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
  const sending = sendOnce(
    outgoing({ post: () => new Promise(() => {}), own: () => [{ seq: 1, body: 'ok' }], subscribe }),
  )
  arrive()
  await sending
})

test('a file whose answer was lost is looked for before it goes out again', async () => {
  const content = new File(['cone 6'], 'cones.txt')
  const held: ReturnType<Outgoing['own']>[number][] = []
  const message = { ...outgoing({ own: () => held }), content }
  await expect(sendFileOnce(message)).rejects.toThrow()
  await expect(sendFileOnce(message)).rejects.toThrow()
  const attachment = { id: 'f1', name: 'cones.txt', contentType: '', sizeBytes: content.size }
  vi.mocked(message.read).mockImplementation(async () => void held.push({ seq: 1, body: '', attachment }))
  await sendFileOnce(message)
  expect(message.post).toHaveBeenCalledTimes(1)
})
