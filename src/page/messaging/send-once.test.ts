import { networkError, VeltoApiError } from '@velto/api-client/errors'
import { afterEach, expect, test, vi } from 'vitest'
import { LostAnswer, sendFileOnce, sendOnce } from './send-once'

afterEach(() => vi.restoreAllMocks())

test('a server that never answers is given up after half a minute', async () => {
  const limits: number[] = []
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(limit => {
    limits.push(limit)
    return AbortSignal.abort()
  })
  const hang = async ({ aborted }: AbortSignal) => {
    if (aborted) throw networkError()
  }
  await expect(sendOnce(hang, hang)).rejects.toBeInstanceOf(LostAnswer)
  expect(limits).toHaveLength(2)
  expect(limits.reduce((sum, limit) => sum + limit)).toBeLessThanOrEqual(30_000)
})

test('a refused message is not looked for', async () => {
  const refusal = new VeltoApiError({ code: 'forbidden', status: 403, message: '' })
  const look = vi.fn()
  await expect(sendOnce(() => Promise.reject(refusal), look)).rejects.toBe(refusal)
  expect(look).not.toHaveBeenCalled()
})

test('a file whose answer was lost is looked for before it goes out again', async () => {
  const file = new Blob(['cone 6'])
  const upload = vi.fn().mockRejectedValue(networkError())
  const look = vi.fn().mockRejectedValue(networkError())
  await expect(sendFileOnce(file, upload, look)).rejects.toThrow()
  await expect(sendFileOnce(file, upload, look)).rejects.toThrow()
  look.mockResolvedValue(true)
  await sendFileOnce(file, upload, look)
  expect(upload).toHaveBeenCalledTimes(1)
})
