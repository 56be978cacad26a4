import type { RingingCall } from '@velto/api-client'
import { Hono } from 'hono'
import { type Area, asking, type Env } from '../area'

/** Calls ring when a test says so, and can be declined. */
export class Calls implements Area {
  /** By person. */
  readonly ringing = new Map<string, RingingCall[]>()

  ring(personId: string, call: RingingCall): void {
    this.ringing.set(personId, [...(this.ringing.get(personId) ?? []), call])
  }

  hangUp(callId: string): void {
    for (const [person, calls] of this.ringing)
      this.ringing.set(
        person,
        calls.filter(({ id }) => id !== callId),
      )
  }

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    app.get('/meetings/chat/calls/ringing', c => c.json({ calls: this.ringing.get(asking(c).person.id) ?? [] }))
    app.get('/meetings/chat/channels/:id/call', c => c.json({ call: null }))
    app.post('/meetings/calls/:id/decline', c => {
      this.hangUp(c.req.param('id'))
      return c.body(null, 204)
    })
    return app
  }
}
