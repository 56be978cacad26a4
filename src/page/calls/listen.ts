import { ignoreFailure } from '../log'

const WINDOW_SAMPLES = 512

/** Nothing where the page can't have one: a meter or a tone is never worth the call. */
export function openAudioGraph(): AudioContext | undefined {
  try {
    return new AudioContext()
  } catch (error) {
    return ignoreFailure('opening an audio graph')(error)
  }
}

/** Hands over each track's newest samples, at an interval, until the returned function is called. */
export function listenTo<Key>(
  tracks: ReadonlyMap<Key, MediaStreamTrack>,
  everyMs: number,
  hear: (samples: Map<Key, Float32Array>) => void,
): (() => void) | undefined {
  const context = tracks.size > 0 && openAudioGraph()
  if (!context) return undefined
  const ears = [...tracks].map(([key, track]) => {
    const source = context.createMediaStreamSource(new MediaStream([track]))
    const analyser = new AnalyserNode(context, { fftSize: WINDOW_SAMPLES })
    source.connect(analyser)
    return { key, source, analyser, samples: new Float32Array(WINDOW_SAMPLES) }
  })
  const timer = setInterval(() => {
    for (const { analyser, samples } of ears) analyser.getFloatTimeDomainData(samples)
    hear(new Map(ears.map(({ key, samples }) => [key, samples])))
  }, everyMs)
  return () => {
    clearInterval(timer)
    for (const { source } of ears) source.disconnect()
    void context.close().catch(ignoreFailure('closing an audio graph'))
  }
}
