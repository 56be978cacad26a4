import type {
  ExternalConversation,
  ExternalRequest,
  NotificationItem,
  PersonEntry,
  RingingCall,
  UpcomingMeeting,
} from '@velto/api-client'
import { Hono } from 'hono'
import { ALDERVANE, peopleAt, type Person } from './people'
import type { Session } from './sessions'

const MINUTE = 60_000

/** What the company tells people of by itself. Tests add to the lists and take from them. */
export class Platform {
  /** By person. */
  readonly notifications = new Map<string, NotificationItem[]>()
  readonly ringing = new Map<string, RingingCall[]>()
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
  readonly meetings: UpcomingMeeting[] = [
    meeting('kiln-plan', 'Kiln plan for the week', -10, 30),
    meeting('glaze-review', 'Glaze review', 45, 60),
    meeting('hotel-marisol', 'Hotel Marisol: 240 pieces', 150, 30),
    meeting('weekly-production', 'Weekly production', 1_500, 45),
    meeting('autumn-launch', 'Autumn collection & launch', 1_620, 60),
    meeting('booth', 'Booth for the fair', 2_900, 30),
  ]

  notify(personId: string, item: NotificationItem): void {
    this.notifications.set(personId, [item, ...(this.notifications.get(personId) ?? [])])
  }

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

  routes(): Hono<{ Variables: { session: Session } }> {
    const app = new Hono<{ Variables: { session: Session } }>()
    /** Everything here happens at one company; the others are quiet. */
    const here = <T>(session: Session, items: readonly T[]) => (session.tenant.id === ALDERVANE ? items : [])

    app.get('/notifications', c => {
      const session = c.get('session')
      return c.json({ items: here(session, this.notifications.get(session.person.id) ?? []) })
    })
    app.get('/tenants/current/people', c => {
      return c.json({ items: peopleAt(c.get('session').tenant.id).map(entryOf) })
    })
    app.get('/meetings/upcoming', c => {
      const within = Date.now() + Number(c.req.query('days') ?? 7) * 1_440 * MINUTE
      const items = here(c.get('session'), this.meetings).filter(
        ({ startsAt, endsAt }) => Date.parse(endsAt ?? '') > Date.now() && Date.parse(startsAt ?? '') < within,
      )
      return c.json({ items: items.slice(0, Number(c.req.query('pageSize') ?? 25)) })
    })
    app.get('/meetings/chat/calls/ringing', c => c.json({ calls: this.ringing.get(c.get('session').person.id) ?? [] }))
    app.post('/meetings/calls/:id/decline', c => {
      this.hangUp(c.req.param('id'))
      return c.body(null, 204)
    })
    app.get('/meetings/chat/external/conversations', c => c.json({ items: here(c.get('session'), this.conversations) }))
    app.get('/meetings/chat/external/invitations', c => c.json({ items: here(c.get('session'), this.invitations) }))
    app.post('/meetings/chat/external/conversations/:id/call/decline', c => {
      const conversation = this.conversations.find(({ id }) => id === c.req.param('id'))
      if (conversation) conversation.call = null
      return c.body(null, 204)
    })
    return app
  }
}

const entryOf = ({ id, displayName }: Person): PersonEntry => ({ id, displayName, isPending: false })

/** Starts so many minutes from now. */
function meeting(id: string, subject: string, startsIn: number, minutes: number): UpcomingMeeting {
  const start = Date.now() + startsIn * MINUTE
  return {
    eventId: id,
    id,
    subject,
    startsAt: new Date(start).toISOString(),
    endsAt: new Date(start + minutes * MINUTE).toISOString(),
    status: 'scheduled',
    myResponse: 'accepted',
    busy: false,
    seriesId: null,
    joinProvider: 'velto',
    joinUrl: '',
  }
}
