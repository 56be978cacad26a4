import { networkError, VeltoApiError, VeltoNonApiResponseError } from '@velto/api-client/errors'
import { expect, test } from 'vitest'
import { queryClient } from './query-client'

const refusal = (status: number) => new VeltoApiError({ code: 'refused', status, message: '' })

test.each([
  ['whose answer is lost', networkError(), true],
  ['on which a gateway gave up', new VeltoNonApiResponseError('POST', 504, 'text/html'), true],
  ['that meets somebody else’s', refusal(409), true],
  ['that is refused', refusal(403), false],
])('after a write %s, the page reads again: %s', async (_case, error, readsAgain) => {
  queryClient.setQueryData(['shown'], 'old')
  const write = { mutationFn: () => Promise.reject(error) }
  await expect(queryClient.getMutationCache().build(queryClient, write).execute(undefined)).rejects.toBe(error)
  expect(queryClient.getQueryState(['shown'])?.isInvalidated).toBe(readsAgain)
})
