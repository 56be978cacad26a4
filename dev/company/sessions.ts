import { randomUUID } from 'node:crypto'
import type { Clock } from './clock'
import { PEOPLE, TENANTS, type Person, type Tenant } from './people'

export interface Session {
  person: Person
  tenant: Tenant
  refreshToken: string
  accessToken: string
  ended?: boolean
}

const FIFTEEN_MINUTES = 15 * 60

/** The sessions the company has issued, and the one-time tickets that lead to them. */
export class Sessions {
  readonly #sessions = new Set<Session>()
  readonly #tickets = new Map<string, { person: Person; tenant: Tenant }>()
  /** Every token and ticket ever issued, spent ones too. */
  readonly #issuers = new Map<string, Tenant>()
  readonly #clock: Clock
  renewals = 0

  constructor(clock: Clock) {
    this.#clock = clock
  }

  ticket(person: Person, tenant: Tenant): string {
    const ticket = `ticket-${randomUUID()}`
    this.#tickets.set(ticket, { person, tenant })
    this.#issuers.set(ticket, tenant)
    return ticket
  }

  redeem(ticket: string): Session | undefined {
    const held = this.#tickets.get(ticket)
    this.#tickets.delete(ticket)
    return held && this.open(held.person, held.tenant)
  }

  open(person: Person, tenant: Tenant): Session {
    const session = { person, tenant, ...this.#issue(person, tenant) }
    this.#sessions.add(session)
    return session
  }

  renew(refreshToken: string): Session | undefined {
    const session = this.#find(s => s.refreshToken === refreshToken)
    if (!session || session.ended) return undefined
    this.renewals++
    return Object.assign(session, this.#issue(session.person, session.tenant))
  }

  of(authorization: string | undefined): Session | undefined {
    return this.#find(s => authorization === `Bearer ${s.accessToken}`)
  }

  issuerOf(token: string): Tenant | undefined {
    return this.#issuers.get(token)
  }

  /** Who is signed in where, in the order in which they came. */
  list(): string[] {
    return [...this.#sessions].map(({ person, tenant }) => `${person.displayName} at ${tenant.name}`)
  }

  all(): Session[] {
    return [...this.#sessions]
  }

  close(session: Session): void {
    this.#sessions.delete(session)
  }

  /** Every access token is refused from now on, as after a restart of the server; refresh tokens stay good. */
  expireAccess(): void {
    for (const session of this.#sessions) session.accessToken = 'expired'
  }

  /** The company ends everybody's session: requests and renewals are refused. */
  endAll(): void {
    for (const session of this.#sessions) session.ended = true
  }

  #find(test: (session: Session) => boolean): Session | undefined {
    return this.all().find(test)
  }

  #issue(person: Person, tenant: Tenant): Pick<Session, 'accessToken' | 'refreshToken'> {
    const tokens = { accessToken: this.#token(person), refreshToken: `refresh-${randomUUID()}` }
    for (const token of Object.values(tokens)) this.#issuers.set(token, tenant)
    return tokens
  }

  #token(person: Person): string {
    const now = Math.floor(this.#clock.now() / 1000)
    const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url')
    return [
      part({ alg: 'none' }),
      part({ sub: person.id, iat: now, exp: now + FIFTEEN_MINUTES, jti: randomUUID() }),
      'sample',
    ].join('.')
  }
}

export const tenantById = (id: string): Tenant | undefined => TENANTS.find(t => t.id === id)
export const personByLogin = (login: string): Person | undefined =>
  PEOPLE.find(p => p.email === login || p.username === login)
