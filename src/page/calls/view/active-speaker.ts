import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { rootMeanSquare } from '../../media'
import { listenTo } from '../listen'

const SPEAKER_TICK_MS = 200
const SPEAKER_LEVEL_MIN = 0.035
const SPEAKER_SILENCE_MS = 3000

export interface SpeakerState {
  current: string | null
  /** Was loudest on the last tick, and takes over by being loudest once more. */
  candidate: string | null
  heardAt: number
}

export function nextSpeaker(levels: Iterable<[string, number]>, state: SpeakerState, now: number): SpeakerState {
  const [loudest] = [...levels].reduce<[string | null, number]>(
    (best, next) => (next[1] > best[1] ? next : best),
    [null, SPEAKER_LEVEL_MIN],
  )
  if (loudest === null)
    return { ...state, candidate: null, current: now - state.heardAt > SPEAKER_SILENCE_MS ? null : state.current }
  if (loudest === state.current || loudest === state.candidate)
    return { current: loudest, candidate: null, heardAt: now }
  return { ...state, candidate: loudest }
}

/** Who is speaking, of the people whose streams these are. */
export function useActiveSpeaker(streams: ReadonlyMap<string, MediaStream>): string | null {
  const [speaker, setSpeaker] = useState<string | null>(null)
  const state = useRef<SpeakerState>({ current: null, candidate: null, heardAt: 0 })
  // By track, not by stream: a remote stream is there before its sound.
  const tracks = new Map(
    [...streams].flatMap(([id, stream]) => stream.getAudioTracks().map(track => [id, track] as const)),
  )
  const heardTracks = [...tracks].map(([id, track]) => `${id}:${track.id}`).join('|')

  const listen = useEffectEvent(() =>
    listenTo(tracks, SPEAKER_TICK_MS, heard => {
      const levels = [...heard].map(([id, samples]): [string, number] => [id, rootMeanSquare(samples)])
      state.current = nextSpeaker(levels, state.current, performance.now())
      setSpeaker(state.current.current)
    }),
  )
  useEffect(() => listen(), [heardTracks])
  return speaker
}
