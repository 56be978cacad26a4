import { useEffect } from 'react'
import { ignoreFailure } from '../../log'
import { openAudioGraph } from '../listen'

const RINGBACK_TONE = { hz: 425, onMs: 1000, offMs: 4000, gain: 0.08 }
const RINGBACK_MAX_MS = 120_000

/** What a caller hears while it rings at the other end. Returns the function that stops it. */
export function startRingbackTone(context: AudioContext): () => void {
  const { hz, onMs, offMs, gain } = RINGBACK_TONE
  const volume = new GainNode(context, { gain })
  volume.connect(context.destination)

  function beep() {
    const tone = new OscillatorNode(context, { frequency: hz })
    tone.connect(volume)
    tone.start()
    tone.stop(context.currentTime + onMs / 1000)
  }
  function stop() {
    clearTimeout(limit)
    clearInterval(repeat)
    if (context.state !== 'closed') void context.close().catch(ignoreFailure('ending the ringing tone'))
  }

  const limit = setTimeout(stop, RINGBACK_MAX_MS)
  const repeat = setInterval(beep, onMs + offMs)
  beep()
  return stop
}

export function useRingback(on: boolean): void {
  useEffect(() => {
    const context = on ? openAudioGraph() : undefined
    return context && startRingbackTone(context)
  }, [on])
}
