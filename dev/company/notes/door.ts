import type { Context } from 'hono'
import { asking, type Env, need, refusal } from '../area'
import { noteFor, type StoredNote } from './records'
import type { NoteStore } from './store'

export type Door = 'meetings' | 'ai'

export const answer = (c: Context<Env>, note: StoredNote) => noteFor(note, asking(c).person.id)

/** The note that the path names, if the person may do this with it. Only its taker may do more than read. */
export function noteAt(notes: NoteStore, door: Door, c: Context<Env>, action: 'read' | 'create' | 'update' | 'delete') {
  need(c, `${door}.notes.${action}`)
  const note = notes.readableBy(c).find(({ id }) => id === c.req.param('id'))
  if (!note) throw refusal(404, 'not_found', { message: 'meetings.notes.error.notFound' })
  if (action !== 'read' && note.takerId !== asking(c).person.id) throw refusal(403, 'forbidden')
  return note
}
