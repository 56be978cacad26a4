import { ignoreFailure } from '../log'

/** By then a chime has faded. */
const FADED_AFTER_MS = 300

let audio: AudioContext | undefined
/** When the last chime was played, on the page's clock and on the audio's, which stands still while it is suspended. */
let last = { at: -Infinity, start: -1 }

/** Two short rising tones, unless a chime still sounds. A machine without sound keeps quiet. */
export function playChime(): void {
  try {
    audio ??= new AudioContext()
    if (audio.state === 'suspended') audio.resume().catch(ignoreFailure('resuming the audio'))
    const start = audio.currentTime
    if (performance.now() - last.at < FADED_AFTER_MS || start === last.start) return
    playTone(audio, 880, start)
    playTone(audio, 1318.5, start + 0.14)
    last = { at: performance.now(), start }
  } catch {
    // Without audio the pop-up still shows.
  }
}

function playTone(context: AudioContext, frequency: number, start: number): void {
  const tone = context.createOscillator()
  const volume = context.createGain()
  tone.frequency.value = frequency
  volume.gain.setValueAtTime(0.0001, start)
  volume.gain.exponentialRampToValueAtTime(0.12, start + 0.02)
  volume.gain.exponentialRampToValueAtTime(0.0001, start + 0.22)
  tone.connect(volume).connect(context.destination)
  tone.start(start)
  tone.stop(start + 0.24)
}

const BEATS = 10
const BEAT_MS = 2_000
const SECOND_CHIME_MS = 400

/** Rings for twenty seconds, or until the returned function is called. */
export function ringPattern(): () => void {
  const timers: ReturnType<typeof setTimeout>[] = []
  const beat = () => {
    playChime()
    // Counted from the first chime, or a late one would run into the second.
    timers.push(setTimeout(playChime, SECOND_CHIME_MS))
  }
  beat()
  for (let beats = 1; beats < BEATS; beats++) timers.push(setTimeout(beat, beats * BEAT_MS))
  return () => timers.forEach(clearTimeout)
}
