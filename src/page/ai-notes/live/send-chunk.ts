import { untilClaimed } from '../../kept/owner'
import { ignoreFailure } from '../../log'
import { encodeWav } from '../../media'
import type { NotesApi } from '../notes-api'
import type { AudioChunk } from './chunk-recorder'
import type { Transcriber } from './on-device'
import { isOutage, pause } from './outage'
import { errorMessageOf, FATAL_NOTE_ERRORS } from './session-state'
import { canDecodeSpeech, decodeSpeech, SPEECH_SAMPLE_RATE } from './speech-samples'

const RETRY_AFTER_MS = 2000
const UPLOAD_TRIES = 2
/** A chunk that gets no answer from a server that does answer the probes must not hold up its lane for ever. */
const UNANSWERED_TRIES = 5

/** A recorder that is stopped just after it began delivers a file's header of about a hundred bytes, and no sound. */
const HEADER_ONLY_BYTES = 1024

/** Where the chunks of one note go. */
export interface ChunkRoute {
  api: NotesApi
  noteId: string
  language: string | undefined
  /** Dropped when it fails and the server can take over. */
  transcriber: Transcriber | null
  serverFallback: boolean
  /** Nothing more may be sent. */
  isOver(): boolean
  untilReachable(): Promise<void>
}

export type ChunkOutcome = { words: string } | 'missed' | 'empty'

/** Sends a chunk as words or as sound. Rejects only with a refusal that ends the session. */
export async function deliverChunk(route: ChunkRoute, seq: number, chunk: AudioChunk): Promise<ChunkOutcome> {
  if (route.isOver()) return 'missed'
  const { api, noteId, language, transcriber } = route
  const samples = canDecodeSpeech() ? await decodeSpeech(chunk.blob).catch(() => null) : undefined
  if (samples === null && chunk.blob.size < HEADER_ONLY_BYTES) return 'empty'

  if (transcriber) {
    try {
      if (!samples) throw new Error('The chunk could not be decoded.')
      const text = (await transcriber.transcribe(samples, language)).trim()
      return text ? await send(route, 1, () => api.sendText(noteId, seq, text)) : { words: '' }
    } catch (error) {
      passOnIfFatal(error)
      if (!route.serverFallback) return 'missed'
      route.transcriber = null
    }
  }

  const { blob, format } = samples ? { blob: encodeWav(samples, SPEECH_SAMPLE_RATE), format: 'wav' } : chunk
  try {
    return await send(route, UPLOAD_TRIES, () => api.sendChunk(noteId, seq, blob, format, language))
  } catch (error) {
    passOnIfFatal(error)
    return 'missed'
  }
}

/** Makes a request until the server has refused it `tries` times. An outage or an expired session is waited out. */
async function send(route: ChunkRoute, tries: number, request: () => Promise<{ text: string }>): Promise<ChunkOutcome> {
  const left = { refused: tries, unanswered: UNANSWERED_TRIES }
  for (;;) {
    await untilClaimed()
    if (route.isOver()) return 'missed'
    try {
      return { words: (await request()).text }
    } catch (error) {
      const failure = isOutage(error) ? 'unanswered' : 'refused'
      if (isFatal(error) || --left[failure] === 0) throw error
      await pause(RETRY_AFTER_MS)
      if (failure === 'unanswered') await route.untilReachable()
    }
  }
}

const isFatal = (error: unknown) => FATAL_NOTE_ERRORS.has(errorMessageOf(error))

function passOnIfFatal(error: unknown): void {
  if (isFatal(error)) throw error
  ignoreFailure('sending a chunk of a note')(error)
}
