import type { ChatAttachment, NewChannel, NewMessage, NextMeeting, UpcomingMeeting } from '@velto/api-client'
import { hasPermission } from '@velto/core'
import { type Context, Hono } from 'hono'
import { aldervane } from './seed'
import { type Conversation, type Entry, Office } from './office'
import { channelFor, channelsOf, membersOf, messageFor, presenceOf } from './records'
import { answerLater, suggestionsFor } from './replies'
import { ALDERVANE, peopleAt } from '../people'
import type { Session } from '../sessions'

type Env = { Variables: { session: Session } }

const MOST_HITS = 20

/** Team chat of every company; Aldervane's has a past. */
export class TeamChat {
  readonly aldervane = aldervane()
  /** How long colleagues think before they answer; a journey shortens it. */
  answerAfterMs = 2500
  readonly #offices = new Map([[ALDERVANE, this.aldervane]])

  officeOf({ tenant }: Session): Office {
    let office = this.#offices.get(tenant.id)
    if (!office) {
      office = new Office(peopleAt(tenant.id))
      this.#offices.set(tenant.id, office)
    }
    return office
  }

  routes(meetings: readonly UpcomingMeeting[]): Hono<Env> {
    const app = new Hono<Env>()
    const chat = '/meetings/chat'
    const channel = `${chat}/channels/:id`
    const here = (c: Context<Env>) => ({ office: this.officeOf(c.get('session')), me: c.get('session').person.id })

    /** The conversation that the path names, if the person is in it. */
    const seated = (c: Context<Env>): Conversation => {
      const { office, me } = here(c)
      const found = office.conversations.get(c.req.param('id') ?? '')
      if (!found?.seats.has(me)) throw refusal(404, 'not_found')
      return found
    }
    const message = (c: Context<Env>): Entry => {
      const { office, me } = here(c)
      const found = office.find(c.req.param('id') ?? '')
      if (!found || !office.conversations.get(found.channelId)?.seats.has(me)) throw refusal(404, 'not_found')
      return found
    }
    const own = (c: Context<Env>): Entry => {
      const found = message(c)
      if (found.authorUserId !== here(c).me) throw refusal(403, 'forbidden')
      return found
    }
    const mayWrite = (c: Context<Env>) => {
      if (!hasPermission(c.get('session').person.permissions, 'meetings.chat.create')) throw refusal(403, 'forbidden')
    }

    app.get(`${chat}/stream`, async c => {
      const { office, me } = here(c)
      const full = c.req.query('full') === '1'
      return c.json(await office.news(me, c.req.query('cursor') ?? '0', full, c.req.raw.signal))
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
      if (userId === me || !office.nameOf(userId)) throw refusal(404, 'not_found')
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
      if (!body.trim() || body.length > 4000) throw refusal(422, 'validation_failed')
      const entry = office.say(seated(c).id, me, body, writing)
      answerLater(office, entry, this.answerAfterMs)
      return c.json(messageFor(office, entry, me))
    })
    app.patch(`${chat}/messages/:id`, async c => {
      mayWrite(c)
      const entry = own(c)
      entry.body = (await c.req.json<{ body: string }>()).body
      entry.editedAt = new Date().toISOString()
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
      if (found?.visibility !== 'public') throw refusal(404, 'not_found')
      if (!found.seats.has(me)) office.seatIn(found, me, me)
      return c.body(null, 204)
    })
    app.get(`${channel}/members`, c => c.json({ items: membersOf(here(c).office, seated(c)) }))
    app.post(`${channel}/members`, async c => {
      mayWrite(c)
      const { office, me } = here(c)
      const { userId } = await c.req.json<{ userId: string }>()
      const conversation = seated(c)
      if (!office.nameOf(userId)) throw refusal(404, 'not_found')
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
      if (!file || !office.conversations.get(file.channelId)?.seats.has(me)) throw refusal(404, 'not_found')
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
      const { channelId } = await c.req.json<{ channelId: string }>()
      return c.json({ suggestions: suggestionsFor(here(c).office, channelId) })
    })

    app.get(`${channel}/call`, c => c.json({ call: null }))
    app.get(`${channel}/notes`, c => c.json({ items: [] }))
    app.get(`${channel}/next-meeting`, c => {
      const { kind, meetingId } = seated(c)
      const next = meetings.find(({ id }) => (kind === 'direct' ? id === 'glaze-review' : id === meetingId))
      return c.json({ meeting: next ? nextMeeting(next) : null })
    })
    app.get('/meetings/:id/channel', c => {
      const { office, me } = here(c)
      const { id: meetingId } = c.req.param()
      const meeting = meetings.find(({ id }) => id === meetingId)
      const held = [...office.conversations.values()].find(it => it.meetingId === meetingId)
      if (!held && !meeting) throw refusal(404, 'not_found')
      return c.json(channelFor(office, held ?? office.open('meeting', [me], { name: meeting!.subject, meetingId }), me))
    })

    app.onError((error, c) => {
      if (!(error instanceof Refusal)) throw error
      return c.json({ code: error.message, message: 'The sample company refuses this' }, error.status)
    })
    return app
  }
}

class Refusal extends Error {
  readonly status: 403 | 404 | 422

  constructor(status: 403 | 404 | 422, code: string) {
    super(code)
    this.status = status
  }
}

const refusal = (status: 403 | 404 | 422, code: string) => new Refusal(status, code)

const nextMeeting = ({ id, subject, startsAt, endsAt, joinProvider, joinUrl }: UpcomingMeeting): NextMeeting => ({
  id,
  subject,
  startsAt,
  endsAt,
  live: Date.parse(startsAt ?? '') <= Date.now(),
  joinProvider,
  joinUrl,
})
