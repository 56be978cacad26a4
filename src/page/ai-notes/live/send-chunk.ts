import { ignoreFailure } from '../../log'
import { encodeWav } from '../../media'
import type { NotesClient } from '../client'
import type { AudioChunk } from './chunk-recorder'
import type { Transcriber } from './on-device'
import { errorMessageOf, FATAL_NOTE_ERRORS } from './session-state'
import { canDecodeSpeech, decodeSpeech, SPEECH_SAMPLE_RATE } from './speech-samples'

const RETRY_AFTER_MS = 2000

/** A recorder that is stopped just after it began delivers a file's header of about a hundred bytes, and no sound. */
const HEADER_ONLY_BYTES = 1024

/** Where the chunks of one note go. */
export interface ChunkRoute {
  client: NotesClient
  noteId: string
  language: string | undefined
  /** Dropped when it fails and the server can take over. */
  transcriber: Transcriber | null
  serverFallback: boolean
  /** Nothing more may be sent. */
  isOver(): boolean
}

export type ChunkOutcome = { words: string } | 'missed' | 'dropped'

/** Sends a chunk as words or as sound. Rejects only with a refusal that ends the session. */
export async function deliverChunk(route: ChunkRoute, seq: number, chunk: AudioChunk): Promise<ChunkOutcome> {
  const { client, noteId, language, transcriber } = route
  const samples = canDecodeSpeech() ? await decodeSpeech(chunk.blob).catch(() => null) : undefined
  if (samples === null && chunk.blob.size < HEADER_ONLY_BYTES) return 'dropped'

  if (transcriber) {
    try {
      if (!samples) throw new Error('The chunk could not be decoded.')
      const text = (await transcriber.transcribe(samples, language)).trim()
      if (route.isOver()) return 'dropped'
      return { words: text && (await client.sendText(noteId, seq, text)).text }
    } catch (error) {
      passOnIfFatal(error)
      if (!route.serverFallback) return 'missed'
      route.transcriber = null
    }
  }

  const { blob, format } = samples ? { blob: encodeWav(samples, SPEECH_SAMPLE_RATE), format: 'wav' } : chunk
  async function upload(): Promise<ChunkOutcome> {
    if (route.isOver()) return 'dropped'
    try {
      return { words: (await client.sendChunk(noteId, seq, blob, format, language)).text }
    } catch (error) {
      passOnIfFatal(error)
      return 'missed'
    }
  }
  const outcome = await upload()
  if (outcome !== 'missed') return outcome
  await new Promise(resolve => setTimeout(resolve, RETRY_AFTER_MS))
  return upload()
}

function passOnIfFatal(error: unknown): void {
  if (FATAL_NOTE_ERRORS.has(errorMessageOf(error))) throw error
  ignoreFailure('sending a chunk of a note')(error)
}
