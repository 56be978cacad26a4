import type { CloudConnection, CloudMeetingRequest, CloudProvider } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Area, asking, type Env, invalid, notFound, refusal } from '../area'
import { ALDERVANE } from '../people'

const NOT_SET_UP: CloudConnection = { available: false, parts: [], connection: null }

const teamsLink = (n: number) => `https://teams.microsoft.com/l/meetup-join/sample-${n}`
/** A Meet code holds letters only. */
function meetLink(n: number): string {
  const letters = `${n % 1000}`.padStart(3, '0').replace(/\d/g, digit => 'abcdefghij'.charAt(Number(digit)))
  return `https://meet.google.com/ald-vane-${letters}`
}

/** The Microsoft and Google accounts of Aldervane's people; the other companies have set up neither. */
export class Cloud implements Area {
  /** Everybody's accounts are connected alike. */
  readonly accounts: Record<CloudProvider, CloudConnection> = {
    microsoft: { available: true, parts: ['teams', 'calendar', 'contacts', 'files'], connection: { parts: ['teams'] } },
    google: {
      available: true,
      parts: ['meet', 'calendar', 'contacts', 'files'],
      lockedParts: ['files'],
      connection: { parts: ['calendar'] },
    },
  }
  /** Every link that was made, oldest first. */
  readonly links: (CloudMeetingRequest & { joinUrl: string })[] = []

  routes(): Hono<Env> {
    const app = new Hono<Env>()
    app.get('/cloud-connections/:provider', c => {
      const provider = c.req.param('provider')
      if (provider !== 'microsoft' && provider !== 'google') throw notFound()
      return c.json(this.#account(c, provider))
    })
    app.post('/microsoft365/teams-meeting', c => this.#link(c, 'microsoft', ['teams'], teamsLink))
    app.post('/google/meet-link', c => this.#link(c, 'google', ['meet', 'calendar'], meetLink))
    return app
  }

  #account(c: Context<Env>, provider: CloudProvider): CloudConnection {
    return asking(c).tenant.id === ALDERVANE ? this.accounts[provider] : NOT_SET_UP
  }

  async #link(c: Context<Env>, provider: CloudProvider, anyOfParts: string[], address: (n: number) => string) {
    if (!this.#account(c, provider).connection?.parts.some(part => anyOfParts.includes(part))) {
      throw refusal(409, 'conflict', { message: 'This account is not connected any more.' })
    }
    const { subject, startsAt, endsAt } = await c.req.json<CloudMeetingRequest>()
    if (!subject?.trim()) throw invalid({ subject: ['validation.required'] })
    if (!(Date.parse(endsAt) > Date.parse(startsAt))) throw invalid({ endsAt: ['validation.endBeforeStart'] })
    const joinUrl = address(this.links.length)
    this.links.push({ subject, startsAt, endsAt, joinUrl })
    return c.json({ joinUrl })
  }
}
