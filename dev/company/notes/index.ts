import { Hono } from 'hono'
import type { Area, Env } from '../area'

/** Nobody has taken notes yet. */
export class Notes implements Area {
  routes(): Hono<Env> {
    const app = new Hono<Env>()
    app.get('/meetings/chat/channels/:id/notes', c => c.json({ items: [] }))
    return app
  }
}
