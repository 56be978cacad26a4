import type { CallInvitee, CallParticipant, LobbyEntry } from '@velto/api-client'
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextSpeaker, type SpeakerState } from './active-speaker'
import { elapsedSince, tilePage } from './layout'
import { startRingbackTone } from './ringback'

test.each([
  { people: 10, waiting: 0, chosen: 0, pages: 2, shown: 'me 1 2 3 4 5 6 7 8' },
  { people: 10, waiting: 0, chosen: 1, pages: 2, shown: '9 called' },
  { people: 8, waiting: 2, chosen: 1, pages: 2, shown: 'waits2 called' },
  { people: 3, waiting: 1, chosen: 1, pages: 1, shown: 'me 1 2 waits1 called' },
])('$people people and $waiting in the lobby show "$shown"', ({ people, waiting, chosen, pages, shown }) => {
  const participants = Array.from(
    { length: people },
    (_, at) => ({ userId: at === people - 1 ? 'me' : `${at + 1}` }) as CallParticipant,
  )
  const lobby = Array.from({ length: waiting }, (_, at) => ({ id: `waits${at + 1}` }) as LobbyEntry)
  const page = tilePage({ participants, lobby, invited: [{ userId: 'called' } as CallInvitee] }, 'me', chosen)
  const ids = [...page.participants, ...page.lobby, ...page.invited].map(tile => ('id' in tile ? tile.id : tile.userId))
  expect([page.pages, ids.join(' ')]).toEqual([pages, shown])
})

// One character a tick of 200 ms: who is loud, "=" for both alike, "." for nobody.
test.each([
  ['a', null],
  ['aa', 'a'],
  ['a.a', null],
  ['==', 'a'],
  ['aab', 'a'],
  ['aabb', 'b'],
  [`aa${'.'.repeat(15)}`, 'a'],
  [`aa${'.'.repeat(16)}`, null],
])('after %s the speaker is %s', (ticks, speaker) => {
  let state: SpeakerState = { current: null, candidate: null, heardAt: 0 }
  for (const [at, loud] of [...ticks].entries()) {
    const levels = ['a', 'b'].map((id): [string, number] => [id, loud === id || loud === '=' ? 0.2 : 0.035])
    state = nextSpeaker(levels, state, at * 200)
  }
  expect(state.current).toBe(speaker)
})

test('the time of the notes gains hours only when there are some', () => {
  const since = new Date(0).toISOString()
  expect([-9, 5, 3599, 3600].map(seconds => elapsedSince(since, seconds * 1000))).toEqual([
    '00:00',
    '00:05',
    '59:59',
    '1:00:00',
  ])
  expect(elapsedSince('soon', 5000)).toBe('00:00')
})

test('the ringing tone beeps for one second in five, and gives up after two minutes', () => {
  vi.useFakeTimers({ now: 0 })
  onTestFinished(() => void vi.useRealTimers().unstubAllGlobals())
  const beeps: number[][] = []
  class Node {
    connect() {}
    start() {}
    stop = (at: number) => beeps.push([Date.now() / 1000, at])
  }
  vi.stubGlobal('GainNode', Node).stubGlobal('OscillatorNode', Node)
  const context = {
    state: 'running',
    get currentTime() {
      return Date.now() / 1000
    },
    close: vi.fn(async () => (context.state = 'closed')),
  }
  const stop = startRingbackTone(context as unknown as AudioContext)
  vi.advanceTimersByTime(200_000)
  expect([context.state, beeps[0], beeps[1]]).toEqual(['closed', [0, 1], [5, 6]])
  expect(beeps.at(-1)).toEqual([115, 116])
  stop()
  expect(context.close).toHaveBeenCalledOnce()
})
