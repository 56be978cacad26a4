import type { ExternalConversation, ExternalRequest } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Area, asking, type Env } from '../area'
import { ALDERVANE } from '../people'

/** Aldervane's conversations with people of other companies. */
export class OutsideChat implements Area {
  readonly conversations: ExternalConversation[] = [
    {
      id: 'marisol',
      with: { name: 'Marisol Vega', email: 'marisol@hotel-marisol.example' },
      status: 'accepted',
      unread: 0,
      call: null,
    },
  ]
  readonly invitations: ExternalRequest[] = []

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    const outside = '/meetings/chat/external'
    const list = (items: readonly object[]) => (c: Context<Env>) =>
      c.json({ items: asking(c).tenant.id === ALDERVANE ? items : [] })

    app.get(`${outside}/conversations`, list(this.conversations))
    app.get(`${outside}/invitations`, list(this.invitations))
    app.post(`${outside}/conversations/:id/call/decline`, c => {
      const conversation = this.conversations.find(({ id }) => id === c.req.param('id'))
      if (conversation) conversation.call = null
      return c.body(null, 204)
    })
    return app
  }
}
