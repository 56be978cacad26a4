import type { ChatAttachment, NewChannel, NewMessage } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Area, asking, type Env, invalid, need, notFound, refusal, type Services } from '../area'
import type { Meetings } from '../meetings'
import { nextMeetingOf } from '../meetings/records'
import { isBusyOnlyTo } from '../meetings/store'
import { ALDERVANE, peopleAt } from '../people'
import { type Conversation, type Entry, Office } from './office'
import { channelFor, channelsOf, membersOf, messageFor, presenceOf } from './records'
import { answerLater, SUGGESTIONS, suggestionsFor } from './replies'
import { aldervane } from './seed'
import { newsFor } from './stream'

const MOST_HITS = 20

/** Team chat of every company; only Aldervane's starts with messages. */
export class TeamChat implements Area {
  readonly aldervane: Office
  /** How long colleagues think before they answer; a journey shortens it. */
  answerAfterMs = 2500
  readonly #offices = new Map<string, Office>()
  readonly #services: Services
  readonly #meetings: Meetings

  constructor(services: Services, meetings: Meetings) {
    this.#services = services
    this.#meetings = meetings
    this.aldervane = aldervane(services)
    this.#offices.set(ALDERVANE, this.aldervane)
  }

  officeOf(tenantId: string): Office {
    let office = this.#offices.get(tenantId)
    if (!office) {
      office = new Office(peopleAt(tenantId), this.#services)
      this.#offices.set(tenantId, office)
    }
    return office
  }

  routes(): Hono<Env> {
    const { clock } = this.#services
    const app = new Hono<Env>()
    const chat = '/meetings/chat'
    const channel = `${chat}/channels/:id`
    const here = (c: Context<Env>) => ({ office: this.officeOf(asking(c).tenant.id), me: asking(c).person.id })

    /** The conversation that the path names, if the person is in it. */
    const seated = (c: Context<Env>): Conversation => {
      const { office, me } = here(c)
      const found = office.conversations.get(c.req.param('id') ?? '')
      if (!found?.seats.has(me)) throw notFound()
      return found
    }
    const message = (c: Context<Env>): Entry => {
      const { office, me } = here(c)
      const found = office.find(c.req.param('id') ?? '')
      if (!found || !office.conversations.get(found.channelId)?.seats.has(me)) throw notFound()
      return found
    }
    const own = (c: Context<Env>): Entry => {
      const found = message(c)
      if (found.authorUserId !== here(c).me) throw refusal(403, 'forbidden')
      return found
    }
    const mayWrite = (c: Context<Env>) => need(c, 'meetings.chat.create')

    app.get(`${chat}/stream`, async c => {
      const { office, me } = here(c)
      const full = c.req.query('full') === '1'
      return c.json(await newsFor(office, me, c.req.query('cursor') ?? '0', full, c.req.raw.signal))
    })
    app.get(`${chat}/channels`, c => {
      const { office, me } = here(c)
      return c.json({ items: channelsOf(office, me) })
    })
    app.post(`${chat}/channels`, async c => {
      mayWrite(c)
      const { office, me } = here(c)
      const { kind, name, topic, visibility, memberIds = [] } = await c.req.json<NewChannel>()
      const others = memberIds.filter(id => id !== me)
      return c.json(
        channelFor(office, office.open(kind, [me, ...others], { name, topic: topic ?? '', visibility }), me),
      )
    })
    app.post(`${chat}/direct`, async c => {
      mayWrite(c)
      const { office, me } = here(c)
      const { userId } = await c.req.json<{ userId: string }>()
      if (userId === me || !office.nameOf(userId)) throw notFound()
      return c.json(channelFor(office, office.direct(me, userId), me))
    })

    app.get(`${channel}/messages`, c => {
      const { office, me } = here(c)
      const { before, thread, limit } = c.req.query()
      const page = office
        .messagesFor(me, [seated(c)])
        .filter(({ parentMessageId }) => parentMessageId === (thread ?? null))
        .filter(({ seq }) => before === undefined || seq < Number(before))
        .slice(-Number(limit ?? 30))
      return c.json({ items: page.map(entry => messageFor(office, entry, me)) })
    })
    app.post(`${channel}/messages`, async c => {
      mayWrite(c)
      const { office, me } = here(c)
      const { body, ...writing } = await c.req.json<NewMessage>()
      if (!body.trim()) throw invalid({ body: ['validation.required'] })
      if (body.length > 4000) throw refusal(422, 'validation_failed')
      const entry = office.say(seated(c).id, me, body, writing)
      answerLater(office, entry, this.answerAfterMs)
      return c.json(messageFor(office, entry, me))
    })
    app.patch(`${chat}/messages/:id`, async c => {
      mayWrite(c)
      const entry = own(c)
      entry.body = (await c.req.json<{ body: string }>()).body
      entry.editedAt = clock.iso()
      const { office, me } = here(c)
      office.touch(entry)
      return c.json(messageFor(office, entry, me))
    })
    app.delete(`${chat}/messages/:id`, c => {
      const entry = own(c)
      entry.deleted = true
      here(c).office.touch(entry)
      return c.body(null, 204)
    })
    app.post(`${chat}/messages/:id/reactions`, async c => {
      mayWrite(c)
      const { office, me } = here(c)
      const { emoji, on } = await c.req.json<{ emoji: string; on: boolean }>()
      office.react(message(c), me, emoji, on)
      return c.body(null, 204)
    })

    app.post(`${channel}/read`, async c => {
      const { office, me } = here(c)
      office.markRead(seated(c), me, (await c.req.json<{ seq: number }>()).seq)
      return c.body(null, 204)
    })
    app.post(`${channel}/preferences`, async c => {
      const { office, me } = here(c)
      office.prefer(seated(c), me, await c.req.json<{ pinned?: boolean; muted?: boolean }>())
      return c.body(null, 204)
    })
    app.post(`${channel}/join`, c => {
      const { office, me } = here(c)
      const found = office.conversations.get(c.req.param('id'))
      if (found?.visibility !== 'public') throw notFound()
      if (!found.seats.has(me)) office.seatIn(found, me, me)
      return c.body(null, 204)
    })
    app.get(`${channel}/members`, c => c.json({ items: membersOf(here(c).office, seated(c)) }))
    app.post(`${channel}/members`, async c => {
      mayWrite(c)
      const { office, me } = here(c)
      const { userId } = await c.req.json<{ userId: string }>()
      const conversation = seated(c)
      if (!office.nameOf(userId)) throw notFound()
      if (!conversation.seats.has(userId)) office.seatIn(conversation, userId, me)
      return c.body(null, 204)
    })
    app.delete(`${channel}/members/:userId`, c => {
      const { office, me } = here(c)
      const conversation = seated(c)
      const userId = c.req.param('userId')
      if (userId !== me && conversation.seats.get(me)?.role !== 'owner') throw refusal(403, 'forbidden')
      office.unseat(conversation, userId)
      return c.body(null, 204)
    })

    const upload = (kind: 'file' | 'voice') => async (c: Context<Env>) => {
      mayWrite(c)
      const { office, me } = here(c)
      const { id } = seated(c)
      const bytes = new Uint8Array(await c.req.arrayBuffer())
      const name = kind === 'voice' ? 'voice' : decodeURIComponent(c.req.header('X-File-Name') ?? 'file')
      const type = c.req.header('Content-Type') || 'application/octet-stream'
      const more: Partial<ChatAttachment> = kind === 'voice' ? { durationMs: Number(c.req.query('durationMs')) } : {}
      const attachment = office.keep(id, bytes, name, type, more)
      const entry = office.say(id, me, kind === 'voice' ? '' : name, { kind, attachment })
      answerLater(office, entry, this.answerAfterMs)
      return c.json(messageFor(office, entry, me))
    }
    app.post(`${channel}/attachments`, upload('file'))
    app.post(`${channel}/voice-notes`, upload('voice'))
    app.get(`${channel}/attachments`, c => {
      const shared = seated(c).messages.filter(({ kind, deleted }) => kind === 'file' && !deleted)
      return c.json({ items: shared.map(({ attachment }) => attachment).reverse() })
    })
    app.get(`${chat}/attachments/:id`, c => {
      const { office, me } = here(c)
      const file = office.files.get(c.req.param('id'))
      if (!file || !office.conversations.get(file.channelId)?.seats.has(me)) throw notFound()
      return c.body(new Uint8Array(file.bytes), 200, { 'Content-Type': file.attachment.contentType })
    })

    const found = (c: Context<Env>, test: (entry: Entry) => boolean) => {
      const { office, me } = here(c)
      const hits = office.messagesFor(me).filter(entry => !entry.deleted && test(entry))
      const newest = hits.toSorted((a, b) => b.createdAt.localeCompare(a.createdAt)).slice(0, MOST_HITS)
      return c.json({ items: newest.map(entry => messageFor(office, entry, me)) })
    }
    app.get(`${chat}/mentions`, c => found(c, ({ mentions }) => mentions.includes(here(c).me)))
    app.get(`${chat}/search`, c => {
      const text = (c.req.query('q') ?? '').toLowerCase()
      return found(c, ({ body }) => body.toLowerCase().includes(text))
    })
    app.post(`${chat}/presence`, async c => {
      const { office, me } = here(c)
      const { status, message: statusMessage } = await c.req.json()
      office.attend(me, { chosen: status, statusMessage })
      return c.json(presenceOf(office, me))
    })
    app.post('/ai/assist/chat.reply', async c => {
      const { channelId } = await c.req.json<{ channelId?: string }>()
      // Without a channel it is asked for a conversation with another company.
      return c.json({ suggestions: channelId ? suggestionsFor(here(c).office, channelId) : SUGGESTIONS })
    })

    app.get(`${channel}/next-meeting`, c => {
      const { kind, meetingId, seats } = seated(c)
      const { store, me } = this.#meetings.here(c)
      const people = kind === 'direct' ? [...seats.keys()] : [me]
      return c.json({ meeting: nextMeetingOf(store, people, clock.now(), meetingId) })
    })
    app.get('/meetings/:id/channel', c => {
      const { office, me } = here(c)
      const { id: meetingId } = c.req.param()
      const meeting = this.#meetings.here(c).store.find(meetingId)
      if (!meeting || isBusyOnlyTo(meeting, me)) throw notFound()
      const invited = meeting.attendees.map(({ userId }) => userId)
      const held =
        [...office.conversations.values()].find(it => it.meetingId === meetingId) ??
        office.open('meeting', invited, { name: meeting.subject, meetingId })
      if (!held.seats.has(me)) office.seatIn(held, me, me)
      return c.json(channelFor(office, held, me))
    })
    return app
  }
}
