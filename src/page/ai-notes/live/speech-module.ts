/**
 * All that the page asks of the speech library that a company names. No such library ships with the program, and
 * these member names have met only the tests' small module.
 */
export interface SpeechModule {
  env: {
    allowRemoteModels?: boolean
    allowLocalModels?: boolean
    localModelPath?: string
    useBrowserCache?: boolean
    wasm?: { paths: string; threads: number }
  }
  pipeline(
    task: 'automatic-speech-recognition',
    model: string,
    options: { device: string; dtype: string },
  ): Promise<Recognise>
}

type Recognise = (
  samples: Float32Array,
  options: { task: 'transcribe'; windowSeconds: number; strideSeconds: number; language?: string },
) => Promise<{ text?: string } | { text?: string }[]>

export const loadSpeechModule = (path: string): Promise<SpeechModule> => import(/* @vite-ignore */ path)
