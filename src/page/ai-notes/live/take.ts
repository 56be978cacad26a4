import type { MeetingNote, StartNoteBody } from '@velto/api-client'
import { finishBeforeLeaving } from '../../kept/leaving'
import { untilClaimed } from '../../kept/owner'
import { ignoreFailure } from '../../log'
import { rememberLostPieces } from '../lost-pieces'
import type { NotesApi } from '../notes-api'
import { takenHere } from '../taken-here'
import { CaptureError, openNoteCapture } from './capture'
import type { AudioChunk, ChunkRecorder } from './chunk-recorder'
import { Lanes } from './lanes'
import type { Transcriber } from './on-device'
import { isOutage, outageWaiter, pause } from './outage'
import { type ChunkOutcome, type ChunkRoute, deliverChunk } from './send-chunk'
import { CALL_GONE, errorMessageOf, FINISHING_NOTE_ERRORS, IDLE, isRecording } from './session-state'
import type { NoteSessionOptions, SessionState } from './session-state'
import { startNote } from './start-note'

const ON_DEVICE_WAIT_MS = 8000
const START_AGAIN_MS = 2000
/** A server that answers the probes and never this request must not be asked for ever. */
const START_TRIES = 5
/** The most sound that waits to be sent. It waits as recorded, at about a megabyte a minute. */
const MAX_KEPT_SECONDS = 3600

export interface TakeSetting {
  api: NotesApi
  chunkSeconds: number
  onState(state: SessionState): void
  /** The server has answered with the note. */
  onNote(note: MeetingNote): void
}

/** One recording, from opening its source to the written note. It shares nothing with the next, and needs no view. */
export class Take {
  readonly #options: NoteSessionOptions
  readonly #setting: TakeSetting
  readonly #lanes: Lanes
  /** Chunks wait for this until the note exists; null if it never will. */
  #route: Promise<ChunkRoute | null> = Promise.resolve(null)
  #state = IDLE
  #recorder: ChunkRecorder | null = null
  #refused = false
  /** When the last outage ended; 0 if there was none. */
  #reconnectedAt = 0

  constructor(options: NoteSessionOptions, setting: TakeSetting) {
    this.#options = options
    this.#setting = setting
    this.#lanes = new Lanes(options.parallel)
  }

  /** Resolves when it listens, or has failed. */
  async start(): Promise<void> {
    const { source, stream } = this.#options
    this.#set({ phase: 'opening', lanes: this.#lanes.count })
    try {
      this.#recorder = await openNoteCapture({
        source,
        stream,
        chunkSeconds: this.#setting.chunkSeconds,
        onChunk: chunk => this.#queue(chunk),
        onEnded: () => void this.stop(),
      })
    } catch (error) {
      const captureProblem = error instanceof CaptureError ? error.problem : 'failed'
      if (this.#state.phase === 'opening') this.#set({ phase: 'error', captureProblem })
      return
    }
    // Stopped before there was any sound: there is nothing to keep.
    if (this.#state.phase === 'opening') this.#route = this.#createNote()
    if (!(await this.#route)) await this.#recorder.stop()
  }

  /** Ends the recording and has the note written, also one that is still being created. */
  async stop(): Promise<void> {
    if (!isRecording(this.#state)) return
    if (!this.#recorder) return this.#set({ phase: 'idle' })
    const stopped = this.#recorder.stop()
    this.#set({ phase: 'writing', writingStep: 'hearing' })
    await finishBeforeLeaving(this.#finish(stopped))
  }

  async retryWrite(): Promise<void> {
    const { note, writeFailed } = this.#state
    if (note && writeFailed) await this.#write(note.id)
  }

  async #finish(stopped: Promise<void>): Promise<void> {
    await stopped
    const route = await this.#route
    await this.#lanes.drained()
    await untilClaimed()
    if (route && takenHere.of(route.noteId)) await this.#write(route.noteId)
  }

  #set(change: Partial<SessionState>): void {
    this.#state = { ...this.#state, ...change }
    const { note, missed, pending } = this.#state
    // What is pending counts as lost until it has arrived: the session or the program may end first.
    if (note && takenHere.of(note.id)) rememberLostPieces(note.id, missed + pending)
    this.#setting.onState(this.#state)
  }

  async #createNote(): Promise<ChunkRoute | null> {
    const { api } = this.#setting
    const { prepare, language, serverFallback = false } = this.#options
    const transcriber = prepare ? await transcriberInTime(prepare) : null
    if (transcriber) this.#lanes.fold()
    // Until the server has named the note.
    let noteId = `new/${crypto.randomUUID()}`
    takenHere.put(noteId, true)
    const isOver = () => this.#refused || !takenHere.of(noteId)
    const untilReachable = outageWaiter({
      probe: api.speech,
      isOver,
      onCutOff: cutOff => {
        if (!cutOff) this.#reconnectedAt = performance.now()
        this.#set({ cutOff })
      },
    })
    let note: MeetingNote
    try {
      note = await this.#startNote(startBody(this.#options, transcriber !== null), isOver, untilReachable)
      // The account has gone, and the note with it.
      if (isOver()) return null
    } catch (error) {
      this.#refused = true
      const { missed, pending } = this.#state
      this.#set({ phase: 'error', writingStep: null, error, missed: missed + pending, pending: 0 })
      return null
    } finally {
      takenHere.put(noteId, false)
    }
    noteId = note.id
    takenHere.put(noteId, true)
    this.#setting.onNote(note)
    this.#set({ note, lanes: this.#lanes.count, ...(this.#state.phase === 'opening' && { phase: 'listening' }) })
    return { api, noteId, language: language || undefined, transcriber, serverFallback, isOver, untilReachable }
  }

  /** Once something was recorded, neither a server that doesn't answer nor the end of the call loses it. */
  async #startNote(
    body: StartNoteBody,
    isOver: () => boolean,
    untilReachable: () => Promise<void>,
  ): Promise<MeetingNote> {
    for (let triesLeft = START_TRIES; ;) {
      try {
        return await startNote(this.#setting.api, body)
      } catch (error) {
        const hasSound = this.#state.phase === 'writing' || this.#state.pending > 0
        const isCallGone = body.call !== undefined && errorMessageOf(error) === CALL_GONE
        if (!hasSound || !(isCallGone || isOutage(error)) || --triesLeft === 0) throw error
        if (isCallGone) {
          void this.stop()
          body = { ...body, call: undefined }
        } else {
          await pause(START_AGAIN_MS)
          await untilReachable()
        }
        await untilClaimed()
        if (isOver()) throw error
      }
    }
  }

  #queue(chunk: AudioChunk): void {
    if (this.#refused) return
    const { phase, pending, missed } = this.#state
    if (pending * this.#setting.chunkSeconds >= MAX_KEPT_SECONDS) return this.#set({ missed: missed + 1 })
    // Whoever is being recorded sees it, however long the server takes to create the note.
    this.#set({ pending: pending + 1, phase: phase === 'opening' ? 'listening' : phase })
    this.#lanes.add(async seq => {
      const route = await this.#route
      if (!route) return
      const isLost = (await this.#deliver(route, seq, chunk)) === 'missed'
      this.#set({ pending: this.#state.pending - 1, missed: this.#state.missed + Number(isLost) })
    })
  }

  async #deliver(route: ChunkRoute, seq: number, chunk: AudioChunk): Promise<ChunkOutcome> {
    const began = performance.now()
    const outcome = await deliverChunk(route, seq, chunk).catch((error: unknown) => {
      this.#refuse(route, error)
      return 'missed' as const
    })
    if (typeof outcome === 'string') return outcome
    const { heard, pieceMs } = this.#state
    const took = performance.now() - Math.max(began, this.#reconnectedAt)
    this.#set({
      heard: [heard, outcome.words].filter(Boolean).join('\n'),
      pieceMs: Math.round(pieceMs === null ? took : 0.7 * pieceMs + 0.3 * took),
    })
    return outcome
  }

  /** The chunks that still wait are lost as well. */
  #refuse({ noteId }: ChunkRoute, error: unknown): void {
    if (this.#refused) return
    this.#refused = true
    if (FINISHING_NOTE_ERRORS.has(errorMessageOf(error))) void this.stop()
    // A stop that is under way goes on to write what has arrived.
    if (this.#state.phase === 'writing') return
    void this.#recorder?.stop()
    takenHere.put(noteId, false)
    this.#set({ phase: 'error', error })
  }

  async #write(id: string): Promise<void> {
    const { api } = this.#setting
    takenHere.put(id, true)
    this.#set({ phase: 'writing', writingStep: 'writing', error: null, writeFailed: false })
    let error: unknown = null
    const note = await api.stop(id).catch((failure: unknown) => {
      error = failure
      // Perhaps only the answer was lost.
      return api.get(id).catch(ignoreFailure('reading a note after its write failed'))
    })
    const isWritten = note?.status === 'ready' || note?.status === 'empty' || (!error && note?.status !== 'failed')
    if (note && takenHere.of(id)) this.#setting.onNote(note)
    takenHere.put(id, false)
    const outcome = isWritten ? ({ phase: 'done' } as const) : ({ phase: 'error', error, writeFailed: true } as const)
    this.#set({ ...outcome, ...(note && { note }), writingStep: null })
  }
}

function startBody({ kind, subject, call, link }: NoteSessionOptions, onDevice: boolean): StartNoteBody {
  return {
    kind,
    ...(subject.trim() && { subject: subject.trim() }),
    ...(call ? { call } : link && { link: { kind: link.kind, id: link.id } }),
    ...(onDevice && { onDevice }),
  }
}

async function transcriberInTime(prepare: () => Promise<Transcriber>): Promise<Transcriber | null> {
  const late = new Promise<null>(resolve => setTimeout(resolve, ON_DEVICE_WAIT_MS, null))
  return (await Promise.race([prepare(), late]).catch(ignoreFailure('loading the recogniser'))) ?? null
}
