import type { ConversationNoteEntry } from '@velto/api-client'
import { Hono } from 'hono'
import { type Area, type Env, need, type Services } from '../area'
import type { Calls } from '../calls'
import type { Meetings } from '../meetings'
import { changingRoutes } from './changing'
import { seedAldervane } from './seed'
import { NoteStore } from './store'
import { takingRoutes } from './taking'

/** The notes, served under /meetings and /ai alike; only Aldervane starts with some. */
export class Notes extends NoteStore implements Area {
  constructor(services: Services, meetings: Meetings, calls: Calls) {
    super(services, meetings, calls)
    seedAldervane(this, services.clock)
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
