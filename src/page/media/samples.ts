export const TEST_SOUND_RATE = 16_000

const TONES_HZ = [660, 880]
const TONE_SECONDS = 0.35
const TONE_AMPLITUDE = 0.35
const FADE_SAMPLES = 400

/** Two rising tones, faded at both ends so that they don't click. */
export function testTone(rate = TEST_SOUND_RATE): Float32Array {
  const length = Math.round(rate * TONE_SECONDS)
  const tone = (hz: number) =>
    Array.from({ length }, (_, at) => {
      const fade = Math.min(1, at / FADE_SAMPLES, (length - at) / FADE_SAMPLES)
      return TONE_AMPLITUDE * fade * Math.sin((2 * Math.PI * hz * at) / rate)
    })
  return Float32Array.from(TONES_HZ.flatMap(tone))
}

export const rootMeanSquare = (samples: Float32Array): number =>
  samples.length === 0 ? 0 : Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length)

/** From 0 to 1, scaled so that speech moves a meter. */
export const levelOf = (samples: Float32Array): number => Math.min(1, rootMeanSquare(samples) * 4)

const WAV_HEADER_BYTES = 44

/** Mono, 16-bit PCM. */
export function encodeWav(samples: Float32Array, rate = 16_000): Blob {
  const dataBytes = samples.length * 2
  const file = new DataView(new ArrayBuffer(WAV_HEADER_BYTES + dataBytes))
  const setText = (at: number, text: string) => new Uint8Array(file.buffer).set(new TextEncoder().encode(text), at)
  setText(0, 'RIFF')
  file.setUint32(4, file.byteLength - 8, true)
  setText(8, 'WAVEfmt ')
  file.setUint32(16, 16, true) // length of the format chunk
  file.setUint16(20, 1, true) // PCM
  file.setUint16(22, 1, true) // channels
  file.setUint32(24, rate, true)
  file.setUint32(28, rate * 2, true) // bytes a second
  file.setUint16(32, 2, true) // bytes a sample
  file.setUint16(34, 16, true) // bits a sample
  setText(36, 'data')
  file.setUint32(40, dataBytes, true)
  samples.forEach((sample, at) => {
    file.setInt16(WAV_HEADER_BYTES + at * 2, Math.round(Math.max(-1, Math.min(1, sample)) * 0x7fff), true)
  })
  return new Blob([file.buffer], { type: 'audio/wav' })
}
