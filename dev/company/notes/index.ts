import type { ConversationNoteEntry, SpeechSettings } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Area, asking, type Env, need, type Services } from '../area'
import type { Calls } from '../calls'
import type { Meetings } from '../meetings'
import { ALDERVANE, INES } from '../people'
import { changingRoutes } from './changing'
import { mayRead, type StoredNote } from './records'
import { seedAldervane } from './seed'
import { takingRoutes } from './taking'

/** The notes of every company, served under /meetings and /ai alike; only Aldervane starts with some. */
export class Notes implements Area {
  all: StoredNote[] = []
  readonly speech: SpeechSettings = {
    chunkSeconds: 12,
    engines: [{ key: 'whisper_server', state: 'ready' }],
    onDevice: null,
    ready: true,
    consent: true,
    writer: 'ready',
    speech: 'ready',
  }
  readonly services: Services
  readonly meetings: Meetings
  readonly calls: Calls

  constructor(services: Services, meetings: Meetings, calls: Calls) {
    this.services = services
    this.meetings = meetings
    this.calls = calls
    seedAldervane(this, services.clock)
  }

  /** Stores a note unchecked: one of Ines's, begun now, unless it says otherwise. */
  add(given: Partial<StoredNote>): StoredNote {
    const note: StoredNote = {
      id: given.id ?? this.services.nextId('note'),
      tenantId: ALDERVANE,
      takerId: INES,
      subject: '',
      summary: '',
      kind: 'meeting',
      status: 'listening',
      sharedWithCompany: false,
      sharedWith: [],
      startedAt: this.services.clock.iso(),
      link: null,
      people: [],
      decisions: [],
      actions: [],
      transcript: '',
      speech: null,
      pieces: new Map(),
      seconds: 0,
      ...given,
    }
    this.all.push(note)
    return note
  }

  /** What the asking person may read, the newest first. */
  readableBy(c: Context<Env>): StoredNote[] {
    const { person, tenant } = asking(c)
    return this.all
      .filter(note => note.tenantId === tenant.id && mayRead(note, person.id))
      .toSorted((a, b) => (b.startedAt ?? '').localeCompare(a.startedAt ?? ''))
  }

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    app.get('/meetings/chat/channels/:id/notes', c => {
      need(c, 'meetings.notes.read')
      const notes = this.readableBy(c).filter(({ channelId }) => channelId === c.req.param('id'))
      const items = notes.map(({ id, subject, startedAt, status, actions }): ConversationNoteEntry => {
        return { id, subject, startedAt, status, actionCount: actions.length }
      })
      return c.json({ items })
    })
    for (const door of ['meetings', 'ai'] as const) {
      // Taking comes first: `/:id` also matches `/speech`.
      app.route(`/${door}/notes`, takingRoutes(this, door)).route(`/${door}/notes`, changingRoutes(this, door))
    }
    return app
  }
}
