import { ignoreFailure } from '../log'

let audio: AudioContext | undefined

/** Two short rising tones. A machine without sound keeps quiet. */
export function playChime(): void {
  try {
    audio ??= new AudioContext()
    if (audio.state === 'suspended') audio.resume().catch(ignoreFailure('resuming the audio'))
    playTone(audio, 880, audio.currentTime)
    playTone(audio, 1318.5, audio.currentTime + 0.14)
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
  playChime()
  const later = Array.from({ length: BEATS }, (_, beat) => [beat * BEAT_MS, beat * BEAT_MS + SECOND_CHIME_MS])
  const timers = later
    .flat()
    .slice(1)
    .map(ms => setTimeout(playChime, ms))
  return () => timers.forEach(clearTimeout)
}
