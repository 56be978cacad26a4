import type {
  ConversationNoteEntry,
  MeetingNote,
  NoteAction,
  NoteActionCard,
  NoteAnalysisRecord,
  NoteLinkRef,
  NoteListEntry,
  NoteSpeech,
  NoteSummary,
  OnDeviceConfig,
  SpeechEngineEntry,
  SpeechSettings,
} from '@velto/api-client'
import {
  count,
  flag,
  having,
  id,
  itemsOf,
  listOf,
  mapOf,
  nested,
  nullable,
  optional,
  type Read,
  record,
  text,
  texts,
  word,
} from '../api/readers'

/** The notes' records, read on their way in. */

const ENTRY = {
  id,
  subject: text,
  kind: word,
  status: word,
  isMine: flag,
  takenBy: record<MeetingNote['takenBy']>({ name: text }),
  startedAt: nullable(text),
  link: nested(record<NoteLinkRef>({ kind: word, id, label: optional(text) })),
  people: texts,
}

const SUMMARY = { summary: text, decisions: texts }

const readCard = record<NoteActionCard>({
  id,
  kind: word,
  what: text,
  who: optional(text),
  due: optional(text),
  state: word,
  record: nested(record({ kind: word, id })),
  contact: nested(
    record({ name: optional(text), company: optional(text), phone: optional(text), email: optional(text) }),
  ),
})

const readAnalysis = record<NoteAnalysisRecord>({
  ...SUMMARY,
  actions: listOf(readCard),
  questions: texts,
  people: texts,
  companies: texts,
  amounts: texts,
  dates: listOf(record({ said: text, date: nullable(text) })),
  analysedAt: text,
  cut: optional(flag),
})

const readSpeech = record<NoteSpeech>({
  engines: texts as Read<never[]>,
  speakers: flag,
  speakerIds: texts,
  speakerNames: optional(mapOf(text)),
})

export const readNote = having(
  'id',
  record<MeetingNote>({
    ...ENTRY,
    summary: text,
    sharedWithCompany: flag,
    sharedWith: listOf(record({ id })),
    decisions: texts,
    actions: listOf(
      record<NoteAction>({
        id,
        text,
        owner: nullable(text),
        due: nullable(text),
        taskId: nullable(id),
        followUpId: nullable(id),
      }),
    ),
    transcript: text,
    liveTranscript: optional(text),
    speech: nested(readSpeech),
    summaries: optional(mapOf(record<NoteSummary>(SUMMARY))),
    analysis: nested(readAnalysis),
  }),
)

export const readNotes = itemsOf(record<NoteListEntry>({ ...ENTRY, excerpt: text }))

export const readConversationNotes = itemsOf(
  record<ConversationNoteEntry>({ id, subject: text, startedAt: optional(text), status: word, actionCount: count }),
)

export const readSpeechSettings = record<SpeechSettings>({
  chunkSeconds: value => count(value) || undefined,
  engines: listOf(record<SpeechEngineEntry>({ key: word, state: text })),
  onDevice: nested(
    record<OnDeviceConfig>({ transformers: text, wasmPaths: text, base: text, model: text, dtype: text }),
  ),
  ready: flag,
  consent: flag,
  writer: text,
  speech: text,
})

export const readAssignees = itemsOf(record<{ id: string; displayName: string }>({ id, displayName: text }))

export const readHeard = record<{ text: string }>({ text })
