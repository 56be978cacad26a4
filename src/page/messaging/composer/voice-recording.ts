import { openingProblem } from '../../media'

/** A recording stops by itself at this length. */
export const MAX_VOICE_NOTE_MS = 300_000
const VOICE_NOTE_TYPES = ['audio/webm;codecs=opus', 'audio/webm', 'audio/mp4', 'audio/ogg;codecs=opus']
const TIMESLICE_MS = 1_000
const TICK_MS = 250

export type VoiceProblem = ReturnType<typeof openingProblem> | 'unsupported'

export interface VoiceNote {
  audio: Blob
  durationMs: number
}

export function pickVoiceNoteType(isSupported: (type: string) => boolean): string | undefined {
  return VOICE_NOTE_TYPES.find(type => {
    try {
      return isSupported(type)
    } catch {
      return false
    }
  })
}

const canRecordVoice = () => typeof MediaRecorder === 'function' && 'mediaDevices' in navigator

interface RecordingListener {
  /** Called at the start and several times a second. */
  onElapsed(milliseconds: number): void
  onDone(note: VoiceNote): void
  onProblem(problem: VoiceProblem): void
}

export interface VoiceRecording {
  /** Ends the recording and reports it. Before the microphone is granted there is nothing to report. */
  stop(): void
  /** Releases the microphone; the listener is not called again. */
  discard(): void
}

/** Records from now on, as soon as the microphone is granted. */
export function recordVoice(listener: RecordingListener): VoiceRecording {
  let discarded = false
  let stop = () => {
    discarded = true
  }

  async function start() {
    const type = canRecordVoice() ? pickVoiceNoteType(type => MediaRecorder.isTypeSupported(type)) : undefined
    if (!type) return listener.onProblem('unsupported')
    let microphone: MediaStream
    try {
      microphone = await navigator.mediaDevices.getUserMedia({ audio: true })
    } catch (error) {
      if (!discarded) listener.onProblem(openingProblem((error as Error).name))
      return
    }
    const release = () => microphone.getTracks().forEach(track => track.stop())
    if (discarded) return release()
    try {
      run(new MediaRecorder(microphone, { mimeType: type }), type, release)
    } catch {
      release()
      listener.onProblem('failed')
    }
  }

  function run(recorder: MediaRecorder, type: string, release: () => void) {
    const pieces: Blob[] = []
    recorder.ondataavailable = ({ data }) => {
      if (data.size > 0) pieces.push(data)
    }
    recorder.start(TIMESLICE_MS)
    const startedAt = performance.now()
    const elapsed = () => performance.now() - startedAt
    stop = () => {
      if (recorder.state !== 'inactive') recorder.stop()
    }
    const timer = setInterval(() => {
      listener.onElapsed(elapsed())
      if (elapsed() >= MAX_VOICE_NOTE_MS) stop()
    }, TICK_MS)
    recorder.onstop = () => {
      clearInterval(timer)
      release()
      if (discarded) return
      const durationMs = Math.min(Math.max(elapsed(), 1), MAX_VOICE_NOTE_MS)
      const audio = new Blob(pieces, { type: (recorder.mimeType || type).replace(/;.*/, '') })
      if (audio.size > 0) listener.onDone({ audio, durationMs })
      else listener.onProblem('failed')
    }
    listener.onElapsed(0)
  }

  void start()
  return {
    stop: () => stop(),
    discard: () => {
      discarded = true
      stop()
    },
  }
}
