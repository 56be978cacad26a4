import type { StartNoteBody } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { asking, type Env, invalid, need, notFound, refusal } from '../area'
import { answer, type Door, noteAt } from './door'
import { holdsSpeech, secondsOf } from './hearing'
import { type StoredNote, write } from './records'
import { scriptedLine } from './script'
import type { NoteStore } from './store'

const notListening = () => refusal(409, 'conflict', { message: 'meetings.notes.error.notListening' })

/** From the start of a note to its writing. */
export function takingRoutes(notes: NoteStore, door: Door): Hono<Env> {
  const app = new Hono<Env>()

  function belonging(c: Context<Env>, { call, link }: StartNoteBody): Partial<StoredNote> {
    if (call) {
      const room = notes.calls.rooms.get(call.id)
      if (!room?.has(asking(c).person.id)) throw refusal(404, 'not_found', { message: 'meetings.error.callNotFound' })
      return { callId: room.id, channelId: room.venue.id }
    }
    if (!link) return {}
    const meeting = link.kind === 'meeting' && notes.meetings.here(c).store.find(link.id)
    if (!meeting) throw notFound()
    return { link: { ...link, label: meeting.subject } }
  }

  /** The people in a call see who takes notes, and its record names them. */
  function tellCall({ id, callId, takerId, status, startedAt }: StoredNote) {
    const room = notes.calls.rooms.get(callId ?? '')
    if (!room) return
    if (status === 'listening') room.noteTakers.set(takerId, startedAt ?? '')
    else room.noteTakers.delete(takerId)
    const named = room.notes.find(note => note.id === id)
    if (named) named.status = status
    else room.notes.push({ id, status })
    room.venue.onNote?.()
  }

  function hear(c: Context<Env>, seq: number, words: string) {
    const note = noteAt(notes, door, c, 'create')
    if (note.status !== 'listening') throw notListening()
    if (!Number.isInteger(seq) || seq < 0) throw invalid({ seq: ['validation.mustBeNumber'] })
    note.pieces.set(seq, words)
    return c.json({ text: words })
  }

  app.get('/speech', c => {
    need(c, `${door}.notes.read`)
    return c.json(notes.speech)
  })
  app.post('/', async c => {
    need(c, `${door}.notes.create`)
    const { person, tenant } = asking(c)
    const body = await c.req.json<StartNoteBody>()
    const note = notes.add({
      tenantId: tenant.id,
      takerId: person.id,
      kind: body.kind,
      subject: body.subject ?? '',
      people: [person.displayName],
      speech: { engines: [body.onDevice ? 'on_device' : 'whisper_server'], speakers: false, speakerIds: [] },
      ...belonging(c, body),
    })
    tellCall(note)
    return c.json(answer(c, note))
  })
  app.post('/:id/chunks', async c => {
    const seq = Number(c.req.query('seq'))
    const sound = Buffer.from(await c.req.arrayBuffer())
    const isSpeech = c.req.query('format') === 'wav' && holdsSpeech(sound)
    noteAt(notes, door, c, 'create').seconds += secondsOf(sound)
    return hear(c, seq, isSpeech ? scriptedLine(seq) : '')
  })
  app.post('/:id/segments', async c => {
    const { seq, text } = await c.req.json<{ seq: number; text: string }>()
    if (!text) throw invalid({ text: ['validation.required'] })
    return hear(c, seq, text)
  })
  app.post('/:id/stop', c => {
    const note = noteAt(notes, door, c, 'create')
    if (note.status !== 'listening' && note.status !== 'failed') throw notListening()
    write(note, notes.services.clock)
    tellCall(note)
    return c.json(answer(c, note))
  })
  return app
}
