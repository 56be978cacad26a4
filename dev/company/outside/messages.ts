/*
 * Reads and writes the messages, reactions, reading positions and files of one conversation. Each
 * route first gets the contact and the asking side from `inside`, asking for an open conversation
 * wherever it adds or changes content, and then works on the contact directly.
 */
import { type Context, Hono } from 'hono'
import { type Env, invalid, notFound, type Services } from '../area'
import type { Inside } from './calls'

/** The routes below one conversation, apart from its call. */
export function messageRoutes({ nextId }: Services, inside: Inside): Hono<Env> {
  const app = new Hono<Env>()

  app.get('/messages', c => {
    const { contact, me } = inside(c)
    // Counts from the end: of 80 messages, a request without a limit gets numbers 31 to 80.
    return c.json({ items: contact.messagesFor(me).slice(-Number(c.req.query('limit') ?? 50)) })
  })
  app.post('/messages', async c => {
    const { contact, me } = inside(c, true)
    const { body } = await c.req.json<{ body: string }>()
    if (!body.trim()) throw invalid({ body: ['validation.required'] })
    contact.say(me, body)
    return c.body(null, 204)
  })
  app.post('/messages/:messageId/reactions', async c => {
    const { contact, me } = inside(c, true)
    const { emoji, on } = await c.req.json<{ emoji: string; on: boolean }>()
    const entry = contact.entries.find(({ id }) => id === c.req.param('messageId'))
    if (!entry) throw notFound()
    // Being a set, it counts a person once however often they send the same reaction, and taking
    // back one never given does nothing.
    const people = entry.reactions.get(emoji) ?? new Set()
    people[on ? 'add' : 'delete'](me)
    entry.reactions.set(emoji, people)
    return c.body(null, 204)
  })
  app.post('/read', async c => {
    const { contact, me } = inside(c)
    const { seq } = await c.req.json<{ seq: number }>()
    // The position never moves back: with 5 stored, a late 3 leaves it at 5.
    contact.readSeq.set(me, Math.max(seq, contact.readSeq.get(me) ?? 0))
    return c.body(null, 204)
  })
  app.post('/revoke', c => {
    inside(c, true).contact.revoke()
    return c.body(null, 204)
  })

  const upload = (kind: 'file' | 'voice') => async (c: Context<Env>) => {
    const { contact, me } = inside(c, true)
    const bytes = new Uint8Array(await c.req.arrayBuffer())
    const attachment = {
      id: nextId('xf'),
      name: decodeURIComponent(c.req.header('X-File-Name') ?? kind),
      contentType: c.req.header('Content-Type') || 'application/octet-stream',
      sizeBytes: bytes.length,
      ...(kind === 'voice' && { durationMs: Number(c.req.query('durationMs')) }),
    }
    // `bytes` stay here for the download route, while the message gets only the description.
    contact.files.set(attachment.id, { attachment, bytes })
    contact.say(me, kind === 'voice' ? '' : attachment.name, { kind, attachment })
    return c.body(null, 204)
  }
  app.post('/attachments', upload('file'))
  app.post('/voice-notes', upload('voice'))
  return app
}
