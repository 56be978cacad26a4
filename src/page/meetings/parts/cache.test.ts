import { expect, test, vi } from 'vitest'
import { queryClient } from '../../api/query-client'
import { meetingQuery } from '../../meetings-common/queries'
import { readAgain } from './cache'

const get = vi.hoisted(() => vi.fn())
vi.mock('../../api', () => ({ getClient: () => ({ meetings: { meetings: { get } } }) }))

test('a save is not judged by a read that began before it', async () => {
  let answer!: (detail: object) => void
  get.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  get.mockResolvedValueOnce({ meeting: { id: 'm' }, minutes: { body: 'A colleague’s words' } })
  queryClient.fetchQuery(meetingQuery('m')).catch(() => {})
  const read = readAgain('m')
  answer({ meeting: { id: 'm' }, minutes: null })
  expect((await read).minutes?.body).toBe('A colleague’s words')
})
