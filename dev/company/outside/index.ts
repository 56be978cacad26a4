/*
 * Serves chat between companies: requests, the conversations they become, and the administrators'
 * view of both. An invitation creates a pending contact or adds to one; the receiver's answer
 * changes its status, and acceptance opens it to both sides. The message and call routes reach a
 * contact only through `inside`, which settles who is asking and whether they may write. All
 * routes work on the one `contacts` list, where a declined or revoked contact stays.
 */
import type { ReportReason } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Area, asking, type Env, invalid, need, notFound, refusal, type Services } from '../area'
import type { Calls } from '../calls'
import { MINUTE } from '../clock'
import { ALDERVANE, PEOPLE, SANDHAVEN } from '../people'
import { tenantById } from '../sessions'
import { callRoutes, type Inside } from './calls'
import { Contact, isSame, type Party, partyOf, personOf } from './contact'
import { messageRoutes } from './messages'
import { sampleContacts } from './seed'

const MOST_REQUEST_MESSAGES = 3
const MOST_REQUESTS_AN_HOUR = 10

/**
 * Builds a new object each time, so compare it with `isSame` or swap it for the contact's own
 * through `sideOf`.
 */
const askingParty = (c: Context<Env>): Party => partyOf(asking(c).person, asking(c).tenant.id)

/** Chat between people of different companies. */
export class OutsideChat implements Area {
  /** The companies that have it switched on. */
  readonly enabled = new Set([ALDERVANE, SANDHAVEN])
  readonly contacts: Contact[]
  readonly reports: { requestId: string; reason: ReportReason }[] = []
  /** The requests whose senders were blocked by their receivers. */
  readonly #blocked = new Set<Contact>()
  readonly #services: Services
  readonly #calls: Calls

  constructor(services: Services, calls: Calls) {
    this.#services = services
    this.#calls = calls
    this.contacts = sampleContacts(services)
  }

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    // Somebody outside the conversation gets 404 before any other check. Writing also takes the
    // update permission and an active status, so a revoked or declined conversation can still be
    // read but not added to.
    const inside: Inside = (c, toWrite = false) => {
      const found = this.#conversationsOf(c).find(({ contact }) => contact.id === c.req.param('id'))
      if (!found) throw notFound()
      if (toWrite) need(c, 'meetings.externalchat.update')
      if (toWrite && found.contact.status !== 'active') throw refusal(403, 'forbidden', { message: 'errors.forbidden' })
      return found
    }

    // Hono runs handlers in the order they were added, so this has to stay above the routes that
    // it guards.
    app.use(async (c, next) => {
      need(c, 'meetings.externalchat.read')
      await next()
    })
    app.get('/conversations', c =>
      c.json({ items: this.#conversationsOf(c).map(({ contact, me }) => contact.conversationFor(me)) }),
    )
    app.get('/attachments/:id', c => {
      // Looks only through the asker's own conversations, so the id of a file elsewhere gives 404.
      const [file] = this.#conversationsOf(c).flatMap(({ contact }) => contact.files.get(c.req.param('id')) ?? [])
      if (!file) throw notFound()
      return c.body(new Uint8Array(file.bytes), 200, { 'Content-Type': file.attachment.contentType })
    })
    app.route('/conversations/:id', messageRoutes(this.#services, inside))
    app.route('/conversations/:id/call', callRoutes(this.#calls, inside))
    app.route('/', this.#requestRoutes())
    app.route('/', this.#adminRoutes())
    return new Hono<Env>().route('/meetings/chat/external', app)
  }

  /** A waiting request is no conversation yet, and a declined one only to its sender. */
  #conversationsOf(c: Context<Env>): { contact: Contact; me: Party }[] {
    // Switching the feature off hides a company's conversations without deleting them; they return
    // when it is switched on again.
    if (!this.enabled.has(asking(c).tenant.id)) return []
    return this.contacts.flatMap(contact => {
      const me = contact.sideOf(askingParty(c))
      // Tests `acceptedAt` and not the status, because a revoked conversation stays visible to
      // both sides.
      return me && (contact.acceptedAt || (contact.status === 'declined' && me === contact.from)) ? { contact, me } : []
    })
  }

  /** An unknown address and a blocked sender get the same answer as anybody, so that neither can be found out. */
  #invite(from: Party, email: string, body: string): void {
    const { clock, nextId } = this.#services
    const person = PEOPLE.find(held => held.email === email)
    // Only the first company in a person's list counts, both for refusing a colleague here and for
    // the party that a request goes to.
    if (!email.includes('@') || person?.tenants[0] === from.tenantId)
      throw invalid({ email: ['validation.invalidEmail'] })
    const sent = this.contacts.filter(contact => isSame(contact.from, from))
    const earlier = sent.filter(({ to }) => to.email === email)
    if (!person || earlier.some(contact => this.#blocked.has(contact))) return
    // Further messages join a request that still waits; after any other status a new contact is
    // started.
    let request = earlier.find(({ status }) => status === 'pending')
    if (!request) {
      // Only new requests count towards the hourly limit, not further messages in a waiting one.
      // With ten made in the last 59 minutes the eleventh is refused; one made exactly 60 minutes
      // ago no longer counts.
      const recent = sent.filter(({ createdAt }) => clock.now() - Date.parse(createdAt) < 60 * MINUTE)
      if (recent.length >= MOST_REQUESTS_AN_HOUR) throw refusal(429, 'rate_limited')
      request = new Contact(nextId('outside'), from, partyOf(person, person.tenants[0]!), this.#services)
      this.contacts.push(request)
    }
    // A new request has no entries and passes; a fourth message to a waiting one is refused.
    if (request.entries.length >= MOST_REQUEST_MESSAGES) {
      throw refusal(422, 'validation_failed', { message: 'meetings.error.requestMessageLimit' })
    }
    request.say(request.from, body)
  }

  #requestRoutes(): Hono<Env> {
    const app = new Hono<Env>()
    const sentTo = (c: Context<Env>) =>
      this.contacts.filter(({ to }) => isSame(to, askingParty(c)) && this.enabled.has(to.tenantId))
    const requests = (c: Context<Env>) => sentTo(c).filter(({ status }) => status === 'pending')
    const blocks = (c: Context<Env>) => sentTo(c).filter(contact => this.#blocked.has(contact))
    // Searches only the pending requests addressed to the asker. The sender therefore gets 404,
    // and so does a second answer once the first has changed the status. A report changes no
    // status, so the request can still be accepted or declined after it.
    const answer = (verb: string, action: (request: Contact, c: Context<Env>) => unknown) =>
      app.post(`/invitations/:id/${verb}`, async c => {
        await action(named(c, requests(c)), c)
        return c.body(null, 204)
      })

    app.post('/invitations', async c => {
      need(c, 'meetings.externalchat.create')
      if (!this.enabled.has(asking(c).tenant.id)) throw refusal(403, 'forbidden')
      const { email, body } = await c.req.json<{ email: string; body: string }>()
      // Addresses in `PEOPLE` are lower case and compared exactly.
      this.#invite(askingParty(c), email.toLowerCase(), body)
      return c.body(null, 204)
    })
    app.get('/invitations', c =>
      c.json({
        items: requests(c).map(({ id, from, createdAt, entries }) => ({
          id,
          from: { ...personOf(from), company: tenantById(from.tenantId)?.name },
          createdAt,
          messages: entries.map(({ body }) => ({ body })),
        })),
      }),
    )
    answer('accept', request => request.accept())
    answer('decline', request => (request.status = 'declined'))
    // The sender sees the same 'declined' as after a plain refusal; only the set tells the two
    // apart.
    answer('block', request => {
      request.status = 'declined'
      this.#blocked.add(request)
    })
    answer('report', async ({ id }, c) => this.reports.push({ requestId: id, reason: (await c.req.json()).reason }))
    app.get('/blocks', c =>
      c.json({ items: blocks(c).map(({ id, from }) => ({ id, name: from.name, email: from.email })) }),
    )
    app.delete('/blocks/:id', c => {
      need(c, 'meetings.externalchat.update')
      // Lifting the block leaves the old request declined, so the sender has to start a new one.
      this.#blocked.delete(named(c, blocks(c)))
      return c.body(null, 204)
    })
    return app
  }

  #adminRoutes(): Hono<Env> {
    const app = new Hono<Env>()
    // Covers both directions and every status, requests still waiting included.
    const register = (c: Context<Env>) => {
      need(c, 'meetings.externalchat.approve')
      return this.contacts.filter(({ from, to }) => [from.tenantId, to.tenantId].includes(asking(c).tenant.id))
    }

    app.get('/settings', c => c.json({ enabled: this.enabled.has(asking(c).tenant.id) }))
    app.put('/settings', async c => {
      need(c, 'meetings.externalchat.approve')
      const { enabled } = await c.req.json<{ enabled: boolean }>()
      this.enabled[enabled ? 'add' : 'delete'](asking(c).tenant.id)
      return c.json({ enabled })
    })
    app.get('/admin/conversations', c =>
      c.json({
        items: register(c).map(({ id, from, to, status, acceptedAt, createdAt }) => {
          // Puts the administrator's own side first whoever wrote first. For a request from
          // company 42 to 41, an administrator of 41 gets `to` as ours and one of 42 gets `from`.
          const [ours, theirs] = from.tenantId === asking(c).tenant.id ? [from, to] : [to, from]
          return { id, ourPerson: personOf(ours), theirPerson: personOf(theirs), status, acceptedAt, createdAt }
        }),
      }),
    )
    app.post('/admin/conversations/:id/revoke', c => {
      named(c, register(c)).revoke()
      return c.body(null, 204)
    })
    return app
  }
}

/**
 * Expects a list already narrowed to what the asker may touch; an id outside it looks like an
 * unknown one.
 */
function named(c: Context<Env>, contacts: Contact[]): Contact {
  const found = contacts.find(({ id }) => id === c.req.param('id'))
  if (!found) throw notFound()
  return found
}
