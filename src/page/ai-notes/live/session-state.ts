import type { MeetingNote, NoteKind, NoteLinkRef } from '@velto/api-client'
import type { CaptureProblem } from '../vocabulary'
import type { CaptureSource } from './capture'
import type { Transcriber } from './on-device'

export interface NoteSessionOptions {
  kind: NoteKind
  subject: string
  link?: NoteLinkRef | undefined
  /** The in-house call that the note belongs to; it wins over `link`. */
  call?: { id: string }
  source: CaptureSource
  stream?: MediaStream
  language?: string
  /** Given when speech is to be heard on the device. */
  prepare?: (() => Promise<Transcriber>) | undefined
  /** A server engine can take over if the device fails. */
  serverFallback?: boolean
  /** How many chunks may be on their way at once. */
  parallel?: number
}

export interface SessionState {
  phase: 'idle' | 'opening' | 'listening' | 'writing' | 'done' | 'error'
  note: MeetingNote | null
  /** The words that the server has answered, a line for each chunk. */
  heard: string
  /** Chunks whose words were lost. */
  missed: number
  /** Chunks that wait or are being handled. */
  pending: number
  /** The server can't be reached, and the pending chunks wait for it. */
  cutOff: boolean
  /** How long a chunk takes, smoothed. */
  pieceMs: number | null
  lanes: number
  writingStep: 'hearing' | 'writing' | null
  captureProblem: CaptureProblem | null
  error: unknown
  /** The server has the recording, but didn't write the note or wasn't heard to. */
  writeFailed: boolean
}

/** Sound is being recorded, or about to be. */
export const isRecording = ({ phase }: Pick<SessionState, 'phase'>): boolean =>
  phase === 'opening' || phase === 'listening'

export const IDLE: SessionState = {
  phase: 'idle',
  note: null,
  heard: '',
  missed: 0,
  pending: 0,
  cutOff: false,
  pieceMs: null,
  lanes: 1,
  writingStep: null,
  captureProblem: null,
  error: null,
  writeFailed: false,
}

export const CALL_GONE = 'meetings.error.callNotFound'

/** The call has gone, or its notes were switched off: what has arrived is still written. */
export const FINISHING_NOTE_ERRORS = new Set(['meetings.notes.error.callNotesOff', CALL_GONE])

/** The refusals that end a session. */
export const FATAL_NOTE_ERRORS = new Set([
  'meetings.notes.error.speechNeedsGroq',
  'meetings.notes.error.speechNoEngine',
  'meetings.notes.error.notListening',
  'meetings.notes.error.notFound',
  'meetings.notes.error.tooLong',
  'meetings.notes.error.callInvalid',
  ...FINISHING_NOTE_ERRORS,
])

export const errorMessageOf = (error: unknown): string =>
  typeof error === 'object' && error && 'message' in error ? String(error.message) : ''

const WRITE_ALLOWANCE_SECONDS = 30
const DEFAULT_PIECE_MS = 6000

/** An estimate of when the note is written, in steps of ten seconds. */
export function secondsLeft(state: Pick<SessionState, 'pending' | 'lanes' | 'pieceMs' | 'writingStep'>): number {
  const { pending, lanes, pieceMs, writingStep } = state
  const rounds = writingStep === 'writing' ? 0 : Math.ceil(Math.max(0, pending) / Math.max(1, lanes))
  const seconds = (rounds * (pieceMs ?? DEFAULT_PIECE_MS)) / 1000 + WRITE_ALLOWANCE_SECONDS
  return Math.ceil(seconds / 10) * 10
}
