import type { PagedList } from './list'

/** Meeting notes: the written record of one conversation, its transcript and its analysis. */

export type NoteKind = 'meeting' | 'video_call' | 'phone_call' | 'in_person'
export type NoteStatus = 'listening' | 'writing' | 'ready' | 'failed' | 'empty'
export type NoteLinkKind = 'meeting' | 'party' | 'deal' | 'project' | 'channel'
export type NoteLanguage = 'en' | 'ar' | 'fr' | 'es' | 'de' | 'tr' | 'ru'
export type SpeechEngine = 'on_device' | 'whisper_server' | 'speechmatics' | 'groq'

export interface MeetingNote {
  id: string
  subject: string
  summary: string
  kind: NoteKind
  status: NoteStatus
  /** The signed-in person took the note; only its taker may change it. */
  isMine: boolean
  sharedWithCompany: boolean
  sharedWith: { id: string }[]
  takenBy: { name: string }
  startedAt: string | null
  link: NoteLinkRef | null
  people: string[]
  decisions: string[]
  actions: NoteAction[]
  /** One utterance a line, led by "[S1] " where the speaker is known. */
  transcript: string
  liveTranscript?: string
  speech: NoteSpeech | null
  summaries?: Partial<Record<NoteLanguage, NoteSummary>>
  analysis?: NoteAnalysisRecord | null
}

export interface NoteListEntry {
  id: string
  subject: string
  kind: NoteKind
  status: NoteStatus
  isMine: boolean
  takenBy: { name: string }
  startedAt: string | null
  link: NoteLinkRef | null
  people: string[]
  excerpt: string
}

export type NoteList = PagedList<NoteListEntry>

export interface NoteLinkRef {
  kind: NoteLinkKind
  id: string
  label?: string | null
}

export interface NoteAction {
  id: string
  text: string
  owner: string | null
  due: string | null
  taskId: string | null
  followUpId: string | null
}

export interface NoteSpeech {
  engines: SpeechEngine[]
  /** Speakers were told apart. */
  speakers: boolean
  speakerIds: string[]
  speakerNames?: Record<string, string>
}

export interface NoteSummary {
  summary: string
  decisions: string[]
}

export interface NoteAnalysisRecord {
  summary: string
  decisions: string[]
  actions: NoteActionCard[]
  questions: string[]
  people: string[]
  companies: string[]
  amounts: string[]
  dates: { said: string; date: string | null }[]
  analysedAt: string
  /** The transcript was too long; only its first part was read. */
  cut?: boolean
}

export type NoteCardKind =
  | 'task'
  | 'follow_up'
  | 'appointment'
  | 'meeting'
  | 'contact'
  | 'quotation'
  | 'sales_order'
  | 'invoice'
  | 'reservation'
  | 'other'

export type MadeRecordKind = 'task' | 'follow_up' | 'contact'

/** Something said that could become a record. */
export interface NoteActionCard {
  id: string
  kind: NoteCardKind
  what: string
  who?: string
  due?: string
  state: 'open' | 'approved' | 'dismissed'
  record: { kind: MadeRecordKind; id: string } | null
  contact?: { name?: string; company?: string; phone?: string; email?: string } | null
}

export interface SpeechEngineEntry {
  key: SpeechEngine
  state: 'ready' | 'model_missing' | (string & {})
}

export interface SpeechSettings {
  chunkSeconds?: number
  engines: SpeechEngineEntry[]
  onDevice: OnDeviceConfig | null
  ready: boolean
  consent: boolean
  writer: 'ready' | (string & {})
  speech: 'ready' | 'no_engine' | 'no_groq' | (string & {})
}

/** Where the company's server keeps the files of the recogniser that runs in the page. */
export interface OnDeviceConfig {
  transformers: string
  wasmPaths: string
  base: string
  model: string
  dtype: string
}

export interface NoteListRequest {
  page?: number
  pageSize?: number
  scope?: 'all' | 'mine' | 'shared'
  search?: string
  kind?: NoteKind
  linkKind?: NoteLinkKind
  linkId?: string
}

export interface StartNoteBody {
  kind: NoteKind
  subject?: string
  call?: { id: string }
  link?: { kind: NoteLinkKind; id: string }
  /** Speech is recognised in the page, which sends text instead of audio. */
  onDevice?: true
}

export interface NoteSharing {
  company: boolean
  userIds: string[]
}

export type NoteCardChange =
  | { state: 'dismissed' }
  | { state: 'approved'; recordKind: MadeRecordKind; recordId: string }

/** A note in the list of its conversation. */
export interface ConversationNoteEntry {
  id: string
  subject: string
  startedAt?: string | null
  status: NoteStatus
  actionCount: number
}
