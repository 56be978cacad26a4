export const SPEECH_SAMPLE_RATE = 16_000

export const canDecodeSpeech = (): boolean => typeof OfflineAudioContext === 'function'

/** A recorded chunk as mono samples at `SPEECH_SAMPLE_RATE`. */
export async function decodeSpeech(chunk: Blob): Promise<Float32Array> {
  const decoded = await new OfflineAudioContext(1, 1, SPEECH_SAMPLE_RATE).decodeAudioData(await chunk.arrayBuffer())
  // Decoding resamples but keeps the channels; rendering mixes them down.
  const frames = Math.max(1, Math.ceil(decoded.duration * SPEECH_SAMPLE_RATE))
  const mono = new OfflineAudioContext(1, frames, SPEECH_SAMPLE_RATE)
  const source = new AudioBufferSourceNode(mono, { buffer: decoded })
  source.connect(mono.destination)
  source.start()
  return (await mono.startRendering()).getChannelData(0).slice()
}
