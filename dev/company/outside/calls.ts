/*
 * Runs the call of a conversation, one at a time. The caller opens a room, and the called party
 * takes a seat, polls it until let in, and then sends signals and state under that seat.
 * `contact.call` marks the running call for both sides, while `seats` maps each random seat id to
 * its room and holder.
 */
import { randomUUID } from 'node:crypto'
import type { CallKind, CallSignal } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Env, notFound, refusal } from '../area'
import type { Calls } from '../calls'
import { type Caller, refuse, type Room, type Venue } from '../calls/room'
import type { Contact, Party } from './contact'

/** The conversation that the path names and the asking side of it; with `toWrite`, only an open one. */
export type Inside = (c: Context<Env>, toWrite?: boolean) => { contact: Contact; me: Party }

/**
 * Keeps the room itself, because `contact.call` is null once the call has ended and the holder's
 * next poll must still learn how it went.
 */
interface Seat {
  room: Room
  holder: Party
  guest: Caller
  entered: boolean
}

/**
 * The id depends on the party alone, so ringing, declining and taking a seat all name the same
 * guest: party 501 becomes `outside-501`.
 */
const guestOf = ({ id, name }: Party): Caller => ({ id: `outside-${id}`, name, guest: true })

function venueOf(contact: Contact, caller: Party): Venue {
  const called = contact.other(caller)
  return {
    id: `room-${contact.id}`,
    direct: true,
    admits: userId => userId === caller.id,
    rings: [guestOf(called)],
    file: attachmentId => contact.files.get(attachmentId),
    // Clears the call, so that the next POST can open a new one. The entry left in the
    // conversation is the called party's if they declined, otherwise the caller's.
    onEnd({ outcome, kind, durationSeconds }) {
      contact.call = null
      contact.say(outcome === 'declined' ? called : caller, `${outcome}:${kind}:${durationSeconds}`, { kind: 'call' })
    },
  }
}

/** The routes below a conversation's `/call`. The caller is a member of the room; the other side gets a seat. */
export function callRoutes(calls: Calls, inside: Inside): Hono<Env> {
  const app = new Hono<Env>()
  const seats = new Map<string, Seat>()
  // An unknown seat has no holder, so it fails the same test as somebody else's seat. Hono keeps a
  // body it has parsed, which lets a route read the JSON again after this.
  const seatOf = async (c: Context<Env>): Promise<Seat> => {
    const seat = seats.get((await c.req.json<{ seat: string }>()).seat)
    if (seat?.holder !== inside(c).me) throw notFound()
    return seat
  }

  app.get('/', c => {
    const { contact, me } = inside(c)
    return c.json({ call: contact.callFor(me) })
  })
  app.post('/', async c => {
    const { kind } = await c.req.json<{ kind: CallKind }>()
    const { contact, me } = inside(c, true)
    // No await stands between this test and the assignment, so two requests at once cannot open
    // two rooms. A caller who asks again gets the running room back.
    if (!contact.call) {
      const venue = venueOf(contact, me)
      calls.venues.set(venue.id, venue)
      contact.call = { room: calls.open(venue, kind, { id: me.id, name: me.name }), caller: me }
    }
    const { room, caller } = contact.call
    if (caller !== me) throw refusal(409, 'conflict', { message: 'errors.conflict' })
    return c.json({ roomId: room.venue.id, kind: room.kind })
  })
  app.post('/end', c => {
    const { contact, me } = inside(c)
    if (contact.call?.caller === me) contact.call.room.end()
    return c.body(null, 204)
  })
  app.post('/decline', c => {
    const { contact, me } = inside(c)
    if (contact.call?.caller !== me) contact.call?.room.decline(guestOf(me))
    return c.body(null, 204)
  })

  app.post('/seat', c => {
    const { contact, me } = inside(c, true)
    if (!contact.call || contact.call.caller === me) throw refuse(404, 'callNotFound')
    const [seat, { room }, guest] = [randomUUID(), contact.call, guestOf(me)]
    seats.set(seat, { room, holder: me, guest, entered: false })
    if (room.holdsBack(guest.id)) room.lobby.knock({ id: guest.id, name: guest.name, colleague: false })
    return c.json({ seat })
  })
  app.post('/seat/poll', async c => {
    const seat = await seatOf(c)
    const { room, guest } = seat
    // Entry happens here, on the first poll that finds the guest let in and the host present;
    // `entered` then keeps later polls from entering again. A room that has ended skips this and
    // goes on to the snapshot.
    if (!seat.entered && !room.ended) {
      const admission = room.lobby.statusOf(guest.id)
      if (admission === 'denied') return c.json({ status: 'removed' })
      if (admission === 'waiting' || !room.has(room.host.id)) return c.json({ status: 'waiting' })
      room.lobby.forget(guest.id)
      room.enter(guest)
      seat.entered = true
    }
    room.dropSilent(calls.silenceMs)
    const snapshot = room.poll(guest.id)
    if (snapshot.ended) return c.json({ status: snapshot.removed ? 'removed' : 'ended' })
    return c.json({ ...snapshot, status: 'inCall', call: { id: room.id, kind: room.kind }, me: guest.id })
  })
  app.post('/seat/signal', async c => {
    const { room, guest } = await seatOf(c)
    const { to, type, payload } = await c.req.json<CallSignal & { to: string }>()
    await calls.relay(room, to, { type, from: guest.id, payload })
    return c.body(null, 204)
  })
  app.post('/seat/state', async c => {
    const { room, guest } = await seatOf(c)
    room.setState(guest.id, await c.req.json())
    return c.body(null, 204)
  })
  app.post('/seat/leave', async c => {
    const { room, guest } = await seatOf(c)
    room.lobby.forget(guest.id)
    room.leave(guest.id)
    return c.body(null, 204)
  })
  app.post('/seat/presented', async c => (await seatOf(c)).room.presented())
  return app
}
