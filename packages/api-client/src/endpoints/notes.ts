/*
 * Offers one set of note calls under two base paths, as `meetingNotes` and `aiNotes`. Both exports
 * delegate to `notesCalls`, so a change there reaches both. A note is started first, and its id
 * then addresses the chunks, text, summary and later edits. Calls that may run long carry their
 * own time-outs.
 */
import type {
  MeetingNote,
  NoteCardChange,
  NoteLanguage,
  NoteList,
  NoteListRequest,
  NoteSharing,
  SpeechSettings,
  StartNoteBody,
} from '../records/notes'
import type { Transport } from '../request'
import type { FileBytes } from './files'
import { type Id, path } from './path'
import { verbs } from './verbs'

/** The meetings app and the assistant serve the same notes API under two base paths. */
function notesCalls(transport: Transport, base: '/meetings/notes' | '/ai/notes') {
  const { get, post, patch, del } = verbs(transport)
  return {
    // The spread passes on a fresh object, not the caller's own.
    list: (request: NoteListRequest = {}) => get<NoteList>(base, { ...request }),
    speech: () => get<SpeechSettings>(`${base}/speech`),
    // The page records meanwhile, and a second try would make a second note.
    start: (body: StartNoteBody) => post<MeetingNote>(base, body, { timeoutMs: 120_000 }),
    // The base is joined with + because `path` encodes whatever is put into it: '/ai/notes' as an
    // id would come out as '%2Fai%2Fnotes'.
    get: (id: Id) => get<MeetingNote>(base + path`/${id}`),
    // The body is the audio itself, so the sequence number, format and language have to go in the
    // query.
    sendChunk: (id: Id, seq: number, audio: FileBytes, format: string, language?: string) =>
      post<{ text: string }>(base + path`/${id}/chunks`, audio, {
        query: { seq, format, language },
        timeoutMs: 90_000,
      }),
    // The text counterpart of `sendChunk`: here `seq` fits in the body beside the text.
    sendText: (id: Id, seq: number, text: string) =>
      post<{ text: string }>(base + path`/${id}/segments`, { seq, text }),
    renameSpeakers: (id: Id, names: Record<string, string>) =>
      patch<MeetingNote>(base + path`/${id}/speakers`, { names }),
    summarise: (id: Id, language: NoteLanguage) =>
      post<MeetingNote>(base + path`/${id}/summarise`, { language }, { timeoutMs: 120_000 }),
    // The undefined holds the place of the body, so that the time-out lands in the options.
    stop: (id: Id) => post<MeetingNote>(base + path`/${id}/stop`, undefined, { timeoutMs: 120_000 }),
    update: (id: Id, changes: { subject?: string; summary?: string }) =>
      patch<MeetingNote>(base + path`/${id}`, changes),
    share: (id: Id, sharing: NoteSharing) => post<MeetingNote>(base + path`/${id}/share`, sharing),
    remove: (id: Id) => del(base + path`/${id}`),
    // An assignee that is null or missing is left out, so the body is then {}.
    actionTask: (id: Id, actionId: Id, assigneeUserId?: string | null) =>
      post<MeetingNote>(base + path`/${id}/actions/${actionId}/task`, assigneeUserId ? { assigneeUserId } : {}),
    actionFollow: (id: Id, actionId: Id, followUpId: Id) =>
      post<MeetingNote>(base + path`/${id}/actions/${actionId}/follow`, { followUpId }),
    // Waits up to 300,000 ms, which is five minutes. Like `card`, it answers with the note inside
    // an object, not with the bare note.
    analyse: (id: Id) => post<{ note: MeetingNote }>(base + path`/${id}/analyse`, undefined, { timeoutMs: 300_000 }),
    card: (id: Id, cardId: Id, change: NoteCardChange) =>
      post<{ note: MeetingNote }>(base + path`/${id}/cards/${cardId}`, change),
  }
}

export const meetingNotesEndpoints = (transport: Transport) => ({
  meetingNotes: notesCalls(transport, '/meetings/notes'),
})

export const aiNotesEndpoints = (transport: Transport) => ({ aiNotes: notesCalls(transport, '/ai/notes') })
