import { aiNotesEndpoints, meetingNotesEndpoints } from '@velto/api-client'
import { isRecord } from '@velto/api-client/json'
import { getArea } from '../api'
import { reading } from '../api/readers'
import { readHeard, readNote, readNotes, readSpeechSettings } from './record-readers'

/** The server area that serves a person's notes: the meetings app's or the assistant's. Both take the same calls. */
export type NotesDoor = 'meetings' | 'ai'

const readChanged = (answer: unknown) => readNote(isRecord(answer) ? answer['note'] : null)

export function notesApi(door: NotesDoor = 'meetings') {
  const calls = door === 'ai' ? getArea(aiNotesEndpoints).aiNotes : getArea(meetingNotesEndpoints).meetingNotes
  return {
    list: reading(calls.list, readNotes),
    speech: reading(calls.speech, readSpeechSettings),
    start: reading(calls.start, readNote),
    get: reading(calls.get, readNote),
    sendChunk: reading(calls.sendChunk, readHeard),
    sendText: reading(calls.sendText, readHeard),
    renameSpeakers: reading(calls.renameSpeakers, readNote),
    summarise: reading(calls.summarise, readNote),
    stop: reading(calls.stop, readNote),
    update: reading(calls.update, readNote),
    share: reading(calls.share, readNote),
    remove: calls.remove,
    actionTask: reading(calls.actionTask, readNote),
    actionFollow: reading(calls.actionFollow, readNote),
    analyse: reading(calls.analyse, readChanged),
    card: reading(calls.card, readChanged),
  }
}

export type NotesApi = ReturnType<typeof notesApi>
