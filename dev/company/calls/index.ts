import { randomUUID } from 'node:crypto'
import { setTimeout as sleep } from 'node:timers/promises'
import type { CallKind, CallModeration, CallSignal, RingingCall } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Area, asking, type Env, need, notFound, type Services } from '../area'
import type { TeamChat } from '../chat'
import { hostOf } from '../hosts'
import { type Caller, refuse, Room, type Venue } from './room'
import { conversationVenue } from './venue'

/** For how many milliseconds a signal is held before it is relayed, and its reply after that. */
export type Hold = (signal: CallSignal) => { signal?: number; reply?: number } | undefined

const callerOf = (c: Context<Env>): Caller => ({ id: asking(c).person.id, name: asking(c).person.displayName })

/** The calls of every company. */
export class Calls implements Area {
  /** By id, the ended ones too. */
  readonly rooms = new Map<string, Room>()
  /** Venues that are no conversation, by the channel id that members use. */
  readonly venues = new Map<string, Venue>()
  /** Rings that a test made up with `ring`, by person. */
  readonly ringing = new Map<string, RingingCall[]>()
  /** What `config.json` names. Set it before a program starts. Nothing answers at this address, and nothing need. */
  iceServers: { urls: string[]; username?: string; credential?: string }[] = [{ urls: ['stun:127.0.0.1:3478'] }]
  hold: Hold = () => undefined
  /** A participant who hasn't polled for this long has left. */
  silenceMs = 30_000
  readonly #services: Services
  readonly #chat: TeamChat

  constructor(services: Services, chat: TeamChat) {
    this.#services = services
    this.#chat = chat
  }

  /** Rings for a call that doesn't exist. */
  ring(personId: string, call: RingingCall): void {
    this.ringing.set(personId, [...(this.ringing.get(personId) ?? []), call])
  }

  hangUp(callId: string): void {
    for (const [person, calls] of this.ringing) {
      const others = calls.filter(({ id }) => id !== callId)
      this.ringing.set(person, others)
    }
  }

  /** The call that runs in a conversation. */
  runningIn(channelId: string): Room | undefined {
    return this.#running().find(({ venue }) => venue.id === channelId)
  }

  /** A new call, still empty. */
  open(venue: Venue, kind: CallKind, host: Caller): Room {
    const room = new Room(this.#services.nextId('call'), kind, venue, host, this.#services.clock)
    this.rooms.set(room.id, room)
    return room
  }

  /** What somebody in the call says to another. The company's own signals come from nobody else. */
  async relay(room: Room, to: string, signal: CallSignal): Promise<void> {
    if (signal.type === 'control' || signal.type === 'bye') throw refuse(403, 'callModeration')
    const held = this.hold(signal)
    if (held?.signal) await sleep(held.signal)
    room.signal(to, signal)
    if (held?.reply) await sleep(held.reply)
  }

  routes(): Hono<Env> {
    return new Hono<Env>()
      .route('/meetings/chat', this.#conversationRoutes())
      .route('/meetings/calls/:id', this.#callRoutes())
  }

  #running(): Room[] {
    for (const room of this.rooms.values()) room.dropSilent(this.silenceMs)
    return [...this.rooms.values()].filter(({ ended }) => !ended)
  }

  #conversationRoutes(): Hono<Env> {
    const app = new Hono<Env>()
    const venueOf = (c: Context<Env>): Venue => {
      need(c, 'meetings.chat.create')
      const id = c.req.param('id') ?? ''
      const venue = this.venues.get(id) ?? conversationVenue(this.#chat.officeOf(asking(c).tenant.id), id)
      if (!venue?.admits(callerOf(c).id)) throw notFound()
      return venue
    }

    app.get('/calls/ringing', c => {
      const me = callerOf(c).id
      const calls = this.#running().flatMap(room => {
        const { id, kind, host, venue, startedAt } = room
        const rungAt = room.ringsSince(me)
        return rungAt ? { id, kind, callerName: host.name, channelId: venue.id, startedAt, rungAt } : []
      })
      return c.json({ calls: [...(this.ringing.get(me) ?? []), ...calls] })
    })
    app.get('/channels/:id/call', c => {
      const room = this.runningIn(venueOf(c).id)
      return c.json({ call: room ? { kind: room.kind, people: room.size } : null })
    })
    app.post('/channels/:id/call', async c => {
      const { kind } = await c.req.json<{ kind: CallKind }>()
      const [venue, me] = [venueOf(c), callerOf(c)]
      const room = this.runningIn(venue.id) ?? this.open(venue, kind, me)
      if (room.holdsBack(me.id) && room.lobby.statusOf(me.id) !== 'admitted') {
        room.lobby.knock({ ...me, colleague: true })
        return c.json({ waiting: true, hostHere: room.has(room.host.id) })
      }
      room.lobby.forget(me.id)
      room.enter(me)
      return c.json({ id: room.id, ...room.poll(me.id) })
    })
    app.get('/channels/:id/call/wait', c => {
      const [room, me] = [this.runningIn(venueOf(c).id), callerOf(c).id]
      const status = room?.holdsBack(me) && room.lobby.statusOf(me)
      return c.json({ status: status || 'open', hostHere: room?.has(room.host.id) ?? false })
    })
    app.post('/channels/:id/guest-link', c => {
      venueOf(c)
      return c.json({ url: `https://${hostOf(asking(c).tenant)}/call/${randomUUID()}` })
    })
    app.post('/channels/:id/guest-link/revoke', c => {
      venueOf(c)
      return c.body(null, 204)
    })
    return app
  }

  #callRoutes(): Hono<Env> {
    const app = new Hono<Env>()
    const find = (c: Context<Env>): Room | undefined => {
      const room = this.rooms.get(c.req.param('id') ?? '')
      return room?.venue.admits(callerOf(c).id) ? room : undefined
    }
    const inside = (c: Context<Env>): Room => {
      const room = find(c)
      if (!room?.has(callerOf(c).id)) throw refuse(404, 'callNotFound')
      return room
    }
    /** A request of somebody in the call that answers with nothing. */
    const act = <Body>(path: string, action: (room: Room, me: string, body: Body, c: Context<Env>) => unknown) =>
      app.post(path, async c => {
        await action(inside(c), callerOf(c).id, await c.req.json<Body>(), c)
        return c.body(null, 204)
      })
    const hostOnly = (room: Room, me: string) => {
      if (me !== room.host.id) throw refuse(403, 'callHostOnly')
    }

    app.get('/poll', c => {
      const room = find(c)
      if (!room) throw refuse(404, 'callNotFound')
      room.dropSilent(this.silenceMs)
      return c.json(room.poll(callerOf(c).id))
    })
    app.get('/presented', c => inside(c).presented())
    app.post('/leave', c => {
      find(c)?.leave(callerOf(c).id)
      return c.body(null, 204)
    })
    app.post('/decline', c => {
      this.hangUp(c.req.param('id') ?? '')
      find(c)?.decline(callerOf(c))
      return c.body(null, 204)
    })
    act<CallSignal & { to: string }>('/signal', (room, from, { to, type, payload }) =>
      this.relay(room, to, { type, from, payload }),
    )
    act<object>('/state', (room, me, update) => room.setState(me, update))
    act<{ userId: string }>('/ring', (room, _me, { userId }) => room.ringAgain(userId))
    act<{ attachmentId: string | null; page: number }>('/present', (room, me, { attachmentId, page }) =>
      room.present(me, attachmentId, page),
    )
    act<{ action: CallModeration; userId?: string }>('/moderate', (room, me, { action, userId }) =>
      room.moderate(me, action, userId),
    )
    act<{ everyoneWaits: boolean }>('/settings', (room, me, { everyoneWaits }) => {
      hostOnly(room, me)
      room.everyoneWaits = everyoneWaits
    })
    act<{ userId: string; cohost: boolean }>('/cohost', (room, me, { userId, cohost }) => {
      hostOnly(room, me)
      room.setCohost(userId, cohost)
    })
    act<{ admit: boolean }>('/lobby/:entryId', (room, me, { admit }, c) => {
      if (!room.mayAdmit(me)) throw refuse(403, 'callHostOnly')
      if (!room.lobby.decide(c.req.param('entryId') ?? '', admit)) throw refuse(404, 'guestGone')
    })
    return app
  }
}
