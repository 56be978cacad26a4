import { networkError, VeltoApiError } from '@velto/api-client/errors'
import { afterEach, expect, test, vi } from 'vitest'
import { LostAnswer, type Outgoing, sendAgain, sendFileOnce, sendOnce } from './send-once'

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
  const read = () => new Promise(() => {})
  await expect(sendOnce(outgoing({ read }))).rejects.toBeInstanceOf(LostAnswer)
  expect(limits).toHaveLength(2)
  expect(limits.reduce((sum, limit) => sum + limit)).toBeLessThanOrEqual(30_000)
})

test('a refused message is not looked for', async () => {
  const refusal = new VeltoApiError({ code: 'forbidden', status: 403, message: '' })
  const message = outgoing({ post: () => Promise.reject(refusal) })
  await expect(sendOnce(message)).rejects.toBe(refusal)
  expect(message.read).not.toHaveBeenCalled()
})

test.each([401, 403, 429])('after a look that ends with %i, a message has gone out only once', async status => {
  const read = () => Promise.reject(new VeltoApiError({ code: '', status, message: '' }))
  const message = outgoing({ read })
  await sendOnce(message).catch((lost: LostAnswer) => sendAgain(lost).catch(() => {}))
  expect(message.post).toHaveBeenCalledTimes(1)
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
