import { ignoreFailure } from '../../log'
import { type EffectChoice, stopTracks } from '../../media'
import { resolveBackground } from './backgrounds'
import { createCompositor } from './compositor'
import { FRAME_TIMES_KEPT, isSlowEffect } from './rules'
import { loadSegmenter } from './segmenter'

const EFFECT_FPS = 15

export type EffectProblem = 'slow' | 'unavailable'

export interface EffectHandle {
  stream: MediaStream
  /** Switches the background without a restart. Where it can't be had, the old one stays and this rejects. */
  setEffect(effect: EffectChoice): Promise<void>
  /** Leaves the camera's track running: it is the caller's. */
  stop(): void
}

export interface EffectStarter {
  /** `onProblem` is called at most once, when the pipeline has stopped by itself. */
  start(
    track: MediaStreamTrack,
    effect: EffectChoice,
    owner: string,
    onProblem: (problem: EffectProblem) => void,
  ): Promise<EffectHandle>
}

const startPipeline: EffectStarter['start'] = async (track, effect, owner, onProblem) => {
  const [segmenter, first] = await Promise.all([loadSegmenter(), resolveBackground(effect, owner)])
  const { width, height } = track.getSettings()
  const { canvas, draw } = createCompositor(width && height ? { w: width, h: height } : { w: 640, h: 360 }, segmenter)
  const video = Object.assign(document.createElement('video'), { muted: true, playsInline: true })
  video.srcObject = new MediaStream([track])
  await video.play()

  // As often as it is drawn: a second clock of the same rate would skip each picture that comes a little early.
  const stream = canvas.captureStream()
  let background = first
  let wanted = effect
  let times: number[] = []
  let due = performance.now()
  let timer: ReturnType<typeof setTimeout> | undefined

  function stop() {
    clearTimeout(timer)
    stopTracks(stream)
    video.pause()
    video.srcObject = null
  }

  function drawTimed(): EffectProblem | null {
    const began = performance.now()
    try {
      draw(video, background)
    } catch (error) {
      ignoreFailure('drawing an effect')(error)
      return 'unavailable'
    }
    times = [...times.slice(-FRAME_TIMES_KEPT), performance.now() - began]
    return isSlowEffect(times) ? 'slow' : null
  }

  // Driven by timers, because animation frames stop in a minimised window.
  function frame() {
    // Counted from the last due time, or every late timer would lower the rate. Missed frames are not made up for.
    due = Math.max(due + 1000 / EFFECT_FPS, performance.now())
    const hasFrame = track.enabled && track.readyState === 'live' && video.readyState >= video.HAVE_CURRENT_DATA
    const problem = hasFrame && drawTimed()
    if (problem) {
      stop()
      onProblem(problem)
    } else {
      timer = setTimeout(frame, Math.max(0, due - performance.now()))
    }
  }

  async function setEffect(next: EffectChoice) {
    if (next.kind === 'none') return
    wanted = next
    const resolved = await resolveBackground(next, owner)
    if (wanted === next) background = resolved
  }

  frame()
  return { stream, setEffect, stop }
}

/** Turns a camera's track into a stream in which the person stays and the background is blurred or replaced. */
export const EffectPipeline: EffectStarter = {
  start: (...given) =>
    startPipeline(...given).catch((cause: unknown) => {
      throw new Error('unavailable', { cause })
    }),
}
