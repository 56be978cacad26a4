import type { MeetingNote, NoteAnalysisRecord, NoteListEntry } from '@velto/api-client'
import { type Clock, DAY } from '../clock'
import { PEOPLE } from '../people'
import { CUSTOMER_CALL, SCRIPT } from './script'

export interface StoredNote extends Omit<MeetingNote, 'isMine' | 'takenBy' | 'liveTranscript'> {
  tenantId: string
  takerId: string
  /** The conversation whose details list the note. */
  channelId?: string
  callId?: string
  /** The words of each chunk that has arrived, by `seq`; empty for one without speech. */
  pieces: Map<number, string>
  /** How much sound has arrived. */
  seconds: number
}

const heardOf = ({ pieces }: StoredNote): string[] =>
  [...pieces].toSorted(([a], [b]) => a - b).flatMap(([, words]) => words || [])

export const mayRead = (note: StoredNote, me: string): boolean =>
  note.takerId === me || note.sharedWithCompany || note.sharedWith.some(({ id }) => id === me)

export function noteFor(note: StoredNote, me: string): MeetingNote {
  const {
    tenantId: _tenant,
    channelId: _channel,
    callId: _call,
    pieces: _pieces,
    seconds: _seconds,
    takerId,
    ...shown
  } = note
  const name = PEOPLE.find(({ id }) => id === takerId)?.displayName ?? ''
  const live = !note.transcript && { liveTranscript: heardOf(note).join('\n') }
  return { ...shown, ...live, isMine: takerId === me, takenBy: { name } }
}

export function entryFor(note: StoredNote, me: string): NoteListEntry {
  const { id, subject, kind, status, isMine, takenBy, startedAt, link, people, summary } = noteFor(note, me)
  return { id, subject, kind, status, isMine, takenBy, startedAt, link, people, excerpt: summary.slice(0, 200) }
}

const linesIn = (transcript: string) => [...SCRIPT, ...CUSTOMER_CALL].filter(({ text }) => transcript.includes(text))

const dayIn = (clock: Clock, days: number | undefined) => (days ? clock.iso(days * DAY).slice(0, 10) : null)

/** Turns what was heard into the written note. Two speakers take turns. */
export function write(note: StoredNote, clock: Clock): void {
  const heard = heardOf(note)
  const speakerIds = ['S1', 'S2'].slice(0, heard.length)
  note.status = heard.length > 0 ? 'ready' : 'empty'
  note.transcript = heard.map((words, at) => `[${speakerIds[at % 2]}] ${words}`).join('\n')
  note.speech = { engines: note.speech?.engines ?? ['whisper_server'], speakers: heard.length > 0, speakerIds }
  note.summary ||= [...new Set(heard)].slice(0, 3).join(' ')
  const lines = linesIn(note.transcript)
  note.decisions = lines.flatMap(({ decision }) => decision ?? [])
  note.actions = lines
    .flatMap(({ card }) => card ?? [])
    .map(({ what, who, dueInDays }, at) => ({
      id: `a${at + 1}`,
      text: what,
      owner: who ?? null,
      due: dayIn(clock, dueInDays),
      taskId: null,
      followUpId: null,
    }))
}

const MOST_READ = 20_000

/** A card that was approved or put aside stays so when the note is read again. */
export function analysisOf(note: StoredNote, clock: Clock): NoteAnalysisRecord {
  const lines = linesIn(note.transcript)
  const all = (field: 'question' | 'amount' | 'person' | 'company') => lines.flatMap(line => line[field] ?? [])
  const cards = lines
    .flatMap(({ card }) => card ?? [])
    .map(({ dueInDays, ...card }, at) => {
      const fresh = { id: `c${at + 1}`, due: dayIn(clock, dueInDays) ?? '', state: 'open', record: null } as const
      return note.analysis?.actions[at] ?? Object.assign(card, fresh)
    })
  return {
    summary: note.summary,
    decisions: note.decisions,
    actions: cards,
    questions: all('question'),
    people: all('person'),
    companies: all('company'),
    amounts: all('amount'),
    dates: cards.flatMap(({ due }) => (due ? { said: 'in a few days', date: due } : [])).slice(0, 1),
    analysedAt: clock.iso(),
    cut: note.transcript.length > MOST_READ,
  }
}
