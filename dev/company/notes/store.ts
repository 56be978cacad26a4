import type { SpeechSettings } from '@velto/api-client'
import type { Context } from 'hono'
import { asking, type Env, type Services } from '../area'
import type { Calls } from '../calls'
import type { Meetings } from '../meetings'
import { ALDERVANE, INES } from '../people'
import { mayRead, type StoredNote } from './records'

/** The notes of every company, without their routes. */
export class NoteStore {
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
}
