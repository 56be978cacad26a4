import { ignoreFailure } from '../../log'
import { openingProblem, stopTracks } from '../../media'
import type { CaptureProblem } from '../vocabulary'
import { type CaptureFormat, type ChunkOptions, type ChunkRecorder, startChunkRecorder } from './chunk-recorder'

export type CaptureSource = 'call' | 'mic' | 'mic+tab'

export interface NoteCaptureOptions extends ChunkOptions {
  source: CaptureSource
  /** The call's sound, which stays the call's to close. */
  stream?: MediaStream | undefined
  /** The microphone has gone, or the screen is no longer shared. */
  onEnded?: () => void
}

export class CaptureError extends Error {
  readonly problem: CaptureProblem

  constructor(problem: CaptureProblem) {
    super(problem)
    this.problem = problem
  }
}

/** In order of preference. */
const CAPTURE_FORMATS: CaptureFormat[] = [
  { mime: 'audio/webm;codecs=opus', format: 'webm' },
  { mime: 'audio/webm', format: 'webm' },
  { mime: 'audio/ogg;codecs=opus', format: 'ogg' },
  { mime: 'audio/mp4', format: 'mp4' },
]

const MICROPHONE = { audio: { echoCancellation: true, noiseSuppression: true, autoGainControl: true } }

export const pickCaptureFormat = (isSupported?: (mime: string) => boolean): CaptureFormat | null =>
  CAPTURE_FORMATS.find(({ mime }) => isSupported?.(mime)) ?? null

const recorderFormat = () => pickCaptureFormat(mime => globalThis.MediaRecorder?.isTypeSupported?.(mime))

export const canCaptureNotes = (): boolean =>
  typeof navigator.mediaDevices?.getUserMedia === 'function' && recorderFormat() !== null

export const canCaptureTab = (): boolean =>
  typeof navigator.mediaDevices?.getDisplayMedia === 'function' &&
  !/android|iphone|ipad|mobile/i.test(navigator.userAgent)

const MIC_PROBLEMS = { denied: 'micDenied', missing: 'noMic', failed: 'failed' } as const

export const micProblemOf = (error: unknown): CaptureProblem =>
  MIC_PROBLEMS[openingProblem(error instanceof DOMException ? error.name : null)]

async function openScreenSound(): Promise<MediaStream> {
  if (!canCaptureTab()) throw new CaptureError('unsupported')
  const screen = await navigator.mediaDevices.getDisplayMedia({ video: true, audio: true }).catch(() => {
    throw new CaptureError('tabCancelled')
  })
  for (const picture of screen.getVideoTracks()) picture.stop()
  if (screen.getAudioTracks().length === 0) throw new CaptureError('noTabAudio')
  return new MediaStream(screen.getAudioTracks())
}

const openMicrophone = (): Promise<MediaStream> =>
  navigator.mediaDevices.getUserMedia(MICROPHONE).catch((error: unknown) => {
    throw new CaptureError(micProblemOf(error))
  })

/** Opens a note's source of sound and records it. A failure releases whatever was opened before it. */
export async function openNoteCapture(options: NoteCaptureOptions): Promise<ChunkRecorder> {
  const { source, stream, onEnded } = options
  const format = recorderFormat()
  if (!format || !canCaptureNotes()) throw new CaptureError('unsupported')
  if (source === 'call') {
    if (!stream?.getAudioTracks().length) throw new CaptureError('failed')
    return startChunkRecorder(stream, format, options, () => {})
  }

  const opened: MediaStream[] = []
  let graph: AudioContext | undefined
  async function release() {
    opened.forEach(stopTracks)
    await graph?.close().catch(ignoreFailure('closing the audio graph of a note'))
  }

  try {
    if (source === 'mic+tab') opened.push(await openScreenSound())
    let recorded = await openMicrophone()
    opened.push(recorded)
    for (const each of opened) each.getAudioTracks()[0]?.addEventListener('ended', () => onEnded?.())
    if (source === 'mic+tab') {
      graph = new AudioContext()
      const mix = graph.createMediaStreamDestination()
      for (const each of opened) graph.createMediaStreamSource(each).connect(mix)
      recorded = mix.stream
      opened.push(recorded)
    }
    return startChunkRecorder(recorded, format, options, release)
  } catch (error) {
    await release()
    throw error
  }
}
