import { afterEach, expect, test } from 'vitest'
import { discardUnsent } from '../unsent'
import { awaitVoiceNote, keepVoiceNote, sendVoiceNote, voiceNotes } from './composer/voice-notes'
import { draftKeyOf, draftOf, sendDraft, writeDraft } from './drafts'

afterEach(discardUnsent)

test('a draft belongs to one conversation or thread and goes with the session', () => {
  writeDraft(draftKeyOf('a'), 'to all', [])
  writeDraft(draftKeyOf('a', 'm1'), 'to the thread', [])
  expect([draftOf('a').text, draftOf(draftKeyOf('a', 'm1')).text, draftOf('b').text]).toEqual([
    'to all',
    'to the thread',
    '',
  ])
  discardUnsent()
  expect(draftOf('a').text).toBe('')
})

test('what ends after the session leaves the next person with neither its text nor its recording', async () => {
  for (const ending of ['accept', 'refuse'] as const) {
    const answer = { accept: () => {}, refuse: () => {} }
    const answered = new Promise<void>((accept, refuse) => Object.assign(answer, { accept, refuse }))
    writeDraft('a', 'mine', [])
    awaitVoiceNote('a')
    keepVoiceNote('a', { audio: new Blob(), durationMs: 1000 })
    const sending = [sendDraft('a', () => answered), sendVoiceNote('a', () => answered, String)]
    discardUnsent()
    writeDraft('a', 'yours', [])
    answer[ending]()
    await Promise.all(sending)
    expect(draftOf('a')).toMatchObject({ text: 'yours', failed: false })
    expect(voiceNotes.of('a')).toBeNull()
    discardUnsent()
  }
})

test('whoever writes on while the server is slow loses nothing, and the order stays', async () => {
  const answers: ((arrived: boolean) => void)[] = []
  const bodies: string[] = []
  const send = (body: string) => {
    bodies.push(body)
    return new Promise<void>((accept, refuse) => answers.push(arrived => (arrived ? accept() : refuse())))
  }
  const settle = () => new Promise(resolve => setTimeout(resolve))
  const leila = { userId: '503', token: '@Leila', at: 0 }
  for (const text of ['one', 'two', '@Leila three']) {
    writeDraft('a', text, text.startsWith('@') ? [leila] : [])
    void sendDraft('a', send)
  }
  writeDraft('a', 'fo', [])
  answers[0]?.(true)
  await settle()
  expect(bodies).toEqual(['one', 'two'])
  answers[1]?.(false)
  await settle()
  expect(bodies).toHaveLength(2)
  expect(draftOf('a')).toEqual({
    text: 'two\n@Leila three\nfo',
    mentions: [{ ...leila, at: 4 }],
    leaving: [],
    failed: true,
  })
})
