import { invalid } from '../area'

const RATE = 16_000
const HEADER_BYTES = 44
const WINDOW = RATE / 50
const LOUD = 0.01

/** Speech is loud for more than half of its time, the fake microphone's beep for an eighth. */
const SPEECH_SHARE = 1 / 6

function isSpeechWav(file: Buffer): boolean {
  return (
    file.length >= HEADER_BYTES &&
    file.toString('latin1', 0, 4) === 'RIFF' &&
    file.readUInt32LE(4) === file.length - 8 &&
    file.toString('latin1', 8, 16) === 'WAVEfmt ' &&
    file.readUInt16LE(20) === 1 && // PCM
    file.readUInt16LE(22) === 1 && // mono
    file.readUInt32LE(24) === RATE &&
    file.readUInt16LE(34) === 16 && // bits a sample
    file.toString('latin1', 36, 40) === 'data' &&
    file.readUInt32LE(40) === file.length - HEADER_BYTES
  )
}

export const secondsOf = (file: Buffer): number => (file.length - HEADER_BYTES) / 2 / RATE

/** Whether a chunk is loud for long enough to be speech. Refuses anything but 16 kHz mono PCM. */
export function holdsSpeech(file: Buffer): boolean {
  if (!isSpeechWav(file)) throw invalid({ audio: ['errors.validationFailed'] })
  const windows = Math.floor((file.length - HEADER_BYTES) / 2 / WINDOW)
  let loud = 0
  for (let window = 0; window < windows; window++) {
    let energy = 0
    for (let at = window * WINDOW; at < (window + 1) * WINDOW; at++) {
      energy += (file.readInt16LE(HEADER_BYTES + at * 2) / 0x8000) ** 2
    }
    if (Math.sqrt(energy / WINDOW) > LOUD) loud++
  }
  return loud > 0 && loud >= windows * SPEECH_SHARE
}
