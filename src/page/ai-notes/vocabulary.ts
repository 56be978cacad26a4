import type {
  MadeRecordKind,
  NoteCardKind,
  NoteKind,
  NoteLanguage,
  NoteLinkKind,
  NoteStatus,
  SpeechEngine,
} from '@velto/api-client'
import { lookUp } from '@velto/core'
import type { I18nContext } from '../i18n'
import type { Status } from '../kit'

type Translate = I18nContext['t']

export const subjectOf = ({ subject }: { subject: string }, t: Translate): string =>
  subject || t('meetings.notes.untitled')

/** The parts of a line of facts, without the empty ones. */
export const factLine = (...facts: (string | false | null | undefined)[]): string => facts.filter(Boolean).join(' · ')

export const SUBJECT_MAX_LENGTH = 255

export const NOTE_KINDS: readonly NoteKind[] = ['meeting', 'video_call', 'phone_call', 'in_person']

export const NOTE_KIND_LABELS: Record<NoteKind, string> = {
  meeting: 'meetings.notes.kind.meeting',
  video_call: 'meetings.notes.kind.videoCall',
  phone_call: 'meetings.notes.kind.phoneCall',
  in_person: 'meetings.notes.kind.inPerson',
}

export const NOTE_STATUS_LABELS: Record<NoteStatus, string> = {
  listening: 'meetings.notes.status.listening',
  writing: 'meetings.notes.status.writing',
  ready: 'meetings.notes.status.ready',
  failed: 'meetings.notes.status.failed',
  empty: 'meetings.notes.status.empty',
}

export const noteStatusTone = lookUp<Status>({ listening: 'info', writing: 'info', failed: 'danger', empty: 'neutral' })

export const NOTE_LINK_LABELS: Record<NoteLinkKind, string> = {
  meeting: 'meetings.notes.link.meeting',
  party: 'meetings.notes.link.party',
  deal: 'meetings.notes.link.deal',
  project: 'meetings.notes.link.project',
  channel: 'meetings.notes.link.channel',
}

export const NOTE_LANGUAGES: readonly NoteLanguage[] = ['en', 'ar', 'fr', 'es', 'de', 'tr', 'ru']

export const NOTE_LANGUAGE_LABELS: Record<NoteLanguage, string> = {
  en: 'meetings.notes.language.en',
  ar: 'meetings.notes.language.ar',
  fr: 'meetings.notes.language.fr',
  es: 'meetings.notes.language.es',
  de: 'meetings.notes.language.de',
  tr: 'meetings.notes.language.tr',
  ru: 'meetings.notes.language.ru',
}

export const ENGINE_LABELS: Record<SpeechEngine, string> = {
  on_device: 'meetings.notes.engine.onDevice',
  whisper_server: 'meetings.notes.engine.whisperServer',
  speechmatics: 'meetings.notes.engine.speechmatics',
  groq: 'meetings.notes.engine.groq',
}

export const ENGINE_NONE_LABELS = {
  model_missing: 'meetings.notes.engineNone.modelMissing',
  device: 'meetings.notes.engineNone.device',
  no_engine: 'meetings.notes.engineNone.noEngine',
}

export const CAPTURE_PROBLEM_LABELS = {
  unsupported: 'meetings.notes.capture.unsupported',
  micDenied: 'meetings.notes.capture.micDenied',
  noMic: 'meetings.notes.capture.noMic',
  tabCancelled: 'meetings.notes.capture.tabCancelled',
  noTabAudio: 'meetings.notes.capture.noTabAudio',
  failed: 'meetings.notes.capture.failed',
}

export type CaptureProblem = keyof typeof CAPTURE_PROBLEM_LABELS

export const ANALYSIS_KIND_LABELS: Record<NoteCardKind, string> = {
  task: 'meetings.notes.analysis.kind.task',
  follow_up: 'meetings.notes.analysis.kind.followUp',
  appointment: 'meetings.notes.analysis.kind.appointment',
  meeting: 'meetings.notes.analysis.kind.meeting',
  contact: 'meetings.notes.analysis.kind.contact',
  quotation: 'meetings.notes.analysis.kind.quotation',
  sales_order: 'meetings.notes.analysis.kind.salesOrder',
  invoice: 'meetings.notes.analysis.kind.invoice',
  reservation: 'meetings.notes.analysis.kind.reservation',
  other: 'meetings.notes.analysis.kind.other',
}

export const ANALYSIS_REASON_LABELS = {
  noApp: 'meetings.notes.analysis.reason.noApp',
  noPermission: 'meetings.notes.analysis.reason.noPermission',
  noAssistant: 'meetings.notes.analysis.reason.noAssistant',
  notHere: 'meetings.notes.analysis.reason.notHere',
  notMine: 'meetings.notes.analysis.reason.notMine',
}

export const MADE_RECORD_LABELS: Record<MadeRecordKind, string> = {
  task: 'meetings.notes.analysis.made.task',
  follow_up: 'meetings.notes.analysis.made.followUp',
  contact: 'meetings.notes.analysis.made.contact',
}
