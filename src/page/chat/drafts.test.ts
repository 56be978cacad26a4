import { afterEach, expect, test } from 'vitest'
import { queryClient } from '../query-client'
import { draftKeyOf, draftOf, sendDraft, writeDraft } from './drafts'

afterEach(() => queryClient.clear())

test('a draft belongs to one conversation or thread and goes with the session', () => {
  writeDraft(draftKeyOf('a'), 'to all', [])
  writeDraft(draftKeyOf('a', 'm1'), 'to the thread', [])
  expect([draftOf('a').text, draftOf(draftKeyOf('a', 'm1')).text, draftOf('b').text]).toEqual([
    'to all',
    'to the thread',
    '',
  ])
  queryClient.clear()
  expect(draftOf('a').text).toBe('')
})

test('what ends after the session leaves the next person’s draft alone', async () => {
  for (const ending of ['accept', 'refuse'] as const) {
    writeDraft('a', 'mine', [])
    const answer = { accept: () => {}, refuse: () => {} }
    const sending = sendDraft(
      'a',
      () => new Promise<void>((accept, refuse) => Object.assign(answer, { accept, refuse })),
    )
    queryClient.clear()
    writeDraft('a', 'yours', [])
    answer[ending]()
    await sending
    expect(draftOf('a')).toMatchObject({ text: 'yours', sending: 'no' })
    queryClient.clear()
  }
})
