import type { ExternalMessage } from '@velto/api-client'
import { networkError } from '@velto/api-client/errors'
import { expect, test, vi } from 'vitest'
import { queryClient } from '../../api/query-client'
import { LostAnswer } from '../../messaging/send-once'
import { historyQuery } from './queries'
import { postToOutsider } from './writes'

const api = vi.hoisted(() => ({ post: vi.fn(), history: vi.fn() }))
vi.mock('../../messaging/chat-api', () => ({ externalApi: () => api }))

test('two messages with the same words both arrive, though the answers are lost', async () => {
  const { queryKey } = historyQuery('c')
  queryClient.setQueryData(queryKey, [])
  api.post.mockRejectedValue(networkError())
  api.history.mockRejectedValueOnce(networkError())
  const lost: unknown = await postToOutsider('c', 'ok').catch((error: unknown) => error)
  api.history.mockResolvedValue({ items: [{ id: '1', mine: true, body: 'ok' } as ExternalMessage] })
  expect(lost instanceof LostAnswer && (await lost.hasArrived())).toBe(true)
  await expect(postToOutsider('c', 'ok')).rejects.toThrow()
})
