import type { MeetingNote, StartNoteBody } from '@velto/api-client'
import { ignoreFailure } from '../../log'
import { isEqual } from '../../writes/edits'
import { madeOnce } from '../../writes/made-once'
import type { NotesApi } from '../notes-api'
import { takenHere } from '../taken-here'

interface NewNote {
  api: NotesApi
  body: StartNoteBody
}

const startOnce = madeOnce<NewNote, MeetingNote>({
  make: ({ api, body }) => api.start(body),
  find: ({ api, body }) => findSilent(api, body),
  // Two recordings never share a note, and that of one call holds nothing of another.
  isSame: (earlier, { body }, isUnderWay) => !isUnderWay && isEqual(placeOf(earlier.body), placeOf(body)),
})

const placeOf = ({ kind, call, link }: StartNoteBody) => [kind, call, link]

/** Creates the note of a recording. One that an earlier try has left behind would listen for ever, so it is taken. */
export async function startNote(api: NotesApi, body: StartNoteBody): Promise<MeetingNote> {
  const { made: note, wish } = await startOnce({ api, body })
  const { subject = '' } = body
  if (wish.body.subject === body.subject) return note
  const renamed = await api.update(note.id, { subject, summary: note.summary }).catch(ignoreFailure('naming a note'))
  return renamed ?? note
}

/** The person's note that listens and has heard nothing, as nobody records for it. */
async function findSilent(api: NotesApi, { kind, subject, link }: StartNoteBody): Promise<MeetingNote | undefined> {
  const { items } = await api.list({ scope: 'mine', kind, ...(link && { linkKind: link.kind, linkId: link.id }) })
  const listening = items.filter(
    note => note.status === 'listening' && !takenHere.of(note.id) && (!subject || note.subject === subject),
  )
  for (const { id } of listening) {
    const note = await api.get(id)
    if (note.liveTranscript || note.transcript || takenHere.of(id)) continue
    // At once, as another recording may be looking too.
    takenHere.put(id, true)
    return note
  }
}
