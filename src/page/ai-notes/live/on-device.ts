import type { NoteLanguage, OnDeviceConfig } from '@velto/api-client'
import { lookUp } from '@velto/core'
import { loadSpeechModule, type SpeechModule } from './speech-module'
import type { SpeechDevice } from './transcription-mode'

export interface Transcriber {
  /** Without a language that it has a name for, the recogniser detects one. */
  transcribe(samples: Float32Array, language?: string): Promise<string>
}

const SPEECH_LANGUAGE_NAMES: Record<NoteLanguage, string> = {
  en: 'english',
  ar: 'arabic',
  fr: 'french',
  es: 'spanish',
  de: 'german',
  tr: 'turkish',
  ru: 'russian',
}

/** One recogniser for the whole page: a model takes much memory. */
let transcriberCache: { key: string; transcriber: Promise<Transcriber> } | null = null

/** A URL parser reads "/\" as "//", and skips tabs and line breaks between the two. */
export const isSameServerPath = (path: string): boolean => /^\/(?![\t\n\r]*[/\\])/.test(path)

export function OnDeviceTranscriber(
  config: OnDeviceConfig,
  device: SpeechDevice,
  load: (path: string) => Promise<SpeechModule> = loadSpeechModule,
): Promise<Transcriber> {
  const key = [config.transformers, config.model, device].join('|')
  if (transcriberCache?.key === key) return transcriberCache.transcriber
  if (![config.transformers, config.wasmPaths, config.base].every(isSameServerPath)) {
    return Promise.reject(new Error('on-device model must be served from this server'))
  }
  const transcriber = load(config.transformers).then(library => transcriberOf(library, config, device))
  transcriberCache = { key, transcriber }
  transcriber.catch(() => {
    if (transcriberCache?.key === key) transcriberCache = null
  })
  return transcriber
}

async function transcriberOf(
  library: SpeechModule,
  { base, wasmPaths, model, dtype }: OnDeviceConfig,
  device: SpeechDevice,
): Promise<Transcriber> {
  Object.assign(library.env, {
    allowRemoteModels: false,
    allowLocalModels: true,
    localModelPath: `${base.replace(/\/$/, '')}/`,
    useBrowserCache: true,
    wasm: { paths: wasmPaths, threads: 1 },
  } satisfies SpeechModule['env'])
  const recognise = await library.pipeline('automatic-speech-recognition', model, { device, dtype })
  return {
    async transcribe(samples, code = '') {
      const language = lookUp(SPEECH_LANGUAGE_NAMES)(code)
      const options = {
        task: 'transcribe',
        windowSeconds: 30,
        strideSeconds: 5,
        ...(language && { language }),
      } as const
      const pieces = [await recognise(samples, options)].flat()
      return pieces
        .map(({ text }) => text ?? '')
        .join(' ')
        .trim()
    },
  }
}
