import { aiNotesEndpoints, meetingNotesEndpoints, type NoteCardChange } from '@velto/api-client'
import { getClient } from '../api'

/** The server area that serves a person's notes: the meetings app's or the assistant's. Both take the same calls. */
export type NotesDoor = 'meetings' | 'ai'

export function notesClient(door: NotesDoor = 'meetings') {
  const { transport } = getClient()
  const calls = door === 'ai' ? aiNotesEndpoints(transport).aiNotes : meetingNotesEndpoints(transport).meetingNotes
  return {
    ...calls,
    analyse: async (id: string) => (await calls.analyse(id)).note,
    card: async (id: string, cardId: string, change: NoteCardChange) => (await calls.card(id, cardId, change)).note,
  }
}

export type NotesClient = ReturnType<typeof notesClient>
