import type { IssuedSession } from '@velto/api-client'
import { PLATFORM_BASE_DOMAIN } from './shop-address'
import type { Company, PortalEntry, PortalLogin, Ticket } from './sign-in-answers'

/** The calls that the central host answers. */
export interface CentralApi {
  login(email: string, password: string): Promise<PortalLogin>
  verifyMfa(challengeToken: string, code: string, method: string): Promise<PortalEntry>
  sendEmailCode(challengeToken: string): Promise<{ maskedEmail: string }>
  enter(portalToken: string, tenantId: string): Promise<Ticket>
}

export interface CentralDeps {
  central: CentralApi
  companyAt(host: string): { redeem(ticket: string): Promise<IssuedSession> }
  /** The company entered last. */
  remembered(): string | null
}

export type CentralStep =
  | { kind: 'mfa' }
  | { kind: 'choose'; companies: Company[] }
  | { kind: 'signedIn'; session: IssuedSession; host: string }
  | { kind: 'failed'; key: string }
  /** The attempt was cancelled or restarted meanwhile: ignore this step. */
  | { kind: 'dropped' }

type Stage = 'login' | 'mfa' | 'enter'

const HOSTNAME = /^(?=.{1,253}$)[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?(?:\.[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?)+$/

/** Every host that a server or a person names passes this test before it is contacted. */
export const isSafeCompanyHost = (host: string): boolean => HOSTNAME.test(host)

export function centralHostOf(authHost = '', baseDomain = ''): string {
  const host = authHost
    .trim()
    .toLowerCase()
    .replace(/^https:\/\//, '')
    .replace(/\/+$/, '')
  if (isSafeCompanyHost(host)) return host
  const base = baseDomain.trim().toLowerCase()
  return `portal.${isSafeCompanyHost(base) ? base : PLATFORM_BASE_DOMAIN}`
}

export class UnsafeHost extends Error {
  override readonly name = 'UnsafeHost'

  constructor() {
    super('library.error.wrongHost')
  }
}

/** The host where a ticket is spent. */
export function hostOfTicket(ticket: Ticket): string {
  const host = ticket.host.trim().toLowerCase()
  if (!isSafeCompanyHost(host)) throw new UnsafeHost()
  return host
}

/** The status of the server's answer; 0 when there was none. */
export function statusOf(error: unknown): number {
  const status = error instanceof Error && 'status' in error ? error.status : 0
  return typeof status === 'number' ? status : 0
}

export function centralFailure(error: unknown, stage: Stage): string {
  const { name, message } = error instanceof Error ? error : new Error()
  const status = statusOf(error)
  if (name === 'UnsafeHost') return 'library.error.wrongHost'
  if (name === 'BadAnswer') return 'library.error.server'
  if (status === 0 || status >= 500 || name === 'VeltoNonApiResponseError') {
    return stage === 'enter' ? 'library.error.offline' : 'library.error.centralUnreachable'
  }
  if (status === 429) return 'library.error.tooManyAttempts'
  if (stage === 'mfa' && (status === 401 || status === 422)) return 'library.error.mfaRefused'
  if (stage === 'enter') return 'library.error.ticketRefused'
  if (status === 403 && /notAMember/i.test(message)) return 'library.error.notAMember'
  return 'library.error.signInRefused'
}

/** Remembers the status with which the latest central call failed. */
export function recordingCentral(api: CentralApi): { api: CentralApi; lastStatus: () => number | null } {
  let status: number | null = null
  const recorded =
    <Args extends unknown[], Answer>(call: (...args: Args) => Promise<Answer>) =>
    async (...args: Args): Promise<Answer> => {
      status = null
      try {
        return await call(...args)
      } catch (error) {
        status = statusOf(error)
        throw error
      }
    }
  return {
    api: {
      login: recorded(api.login),
      verifyMfa: recorded(api.verifyMfa),
      sendEmailCode: recorded(api.sendEmailCode),
      enter: recorded(api.enter),
    },
    lastStatus: () => status,
  }
}

const failed = (key: string): CentralStep => ({ kind: 'failed', key })

/** The state machine of a sign-in through the central host. Every outcome is returned as a step; nothing throws. */
export class CentralSignIn {
  readonly #deps: CentralDeps
  #challenge: string | null = null
  #portalToken: string | null = null
  #companies: Company[] = []
  /** Replaced on every start and cancel, so that stale responses can be recognised. */
  #attempt = Symbol()

  constructor(deps: CentralDeps) {
    this.#deps = deps
  }

  get waitingForCode(): boolean {
    return this.#challenge !== null
  }

  /** The companies that `choose` takes. */
  get offered(): Company[] {
    return this.#portalToken === null ? [] : this.#companies
  }

  start(email: string, password: string): Promise<CentralStep> {
    this.cancel()
    return this.#step(
      'login',
      () => this.#deps.central.login(email, password),
      answer => {
        if (answer.kind !== 'mfa') return this.entry(answer)
        this.#challenge = answer.challengeToken
        return { kind: 'mfa' }
      },
    )
  }

  /** The MFA challenge stays valid whether or not the code could be sent. */
  async sendEmailCode(): Promise<{ ok: true; to: string } | { ok: false; key: string }> {
    if (this.#challenge === null) return { ok: false, key: 'library.error.mfaRefused' }
    try {
      const { maskedEmail } = await this.#deps.central.sendEmailCode(this.#challenge)
      return { ok: true, to: maskedEmail }
    } catch (error) {
      return { ok: false, key: centralFailure(error, 'mfa') }
    }
  }

  /** After a wrong code the person may try another. */
  async verify(method: string, code: string): Promise<CentralStep> {
    const challenge = this.#challenge
    if (challenge === null) return failed('library.error.mfaRefused')
    return this.#step(
      'mfa',
      () => this.#deps.central.verifyMfa(challenge, code, method),
      entry => {
        this.#challenge = null
        return this.entry(entry)
      },
    )
  }

  async choose(tenantId: string): Promise<CentralStep> {
    const portalToken = this.#portalToken
    const company = this.offered.find(company => company.tenantId === tenantId)
    if (portalToken === null || !company?.canEnter) return failed('library.error.ticketRefused')
    return this.#step(
      'enter',
      () => this.#deps.central.enter(portalToken, tenantId),
      async ticket => {
        const step = await this.redeem(ticket)
        // Until then the person may choose again: the company may have been down for a moment.
        if (step.kind === 'signedIn') this.#portalToken = null
        return step
      },
    )
  }

  cancel(): void {
    this.#attempt = Symbol()
    this.#challenge = null
    this.#portalToken = null
    this.#companies = []
  }

  /** Enters the only company, or the one entered last, without asking. */
  async entry(entry: PortalEntry): Promise<CentralStep> {
    if (entry.kind === 'workspace') {
      this.#companies = []
      return this.redeem(entry.ticket)
    }
    this.#companies = entry.workspaces
    this.#portalToken = entry.portalToken
    const remembered = this.#deps.remembered()
    const last = entry.workspaces.find(company => company.tenantId === remembered && company.canEnter)
    return last ? this.choose(last.tenantId) : { kind: 'choose', companies: entry.workspaces }
  }

  redeem(ticket: Ticket): Promise<CentralStep> {
    return this.#step(
      'enter',
      async () => {
        const host = hostOfTicket(ticket)
        return { host, session: await this.#deps.companyAt(host).redeem(ticket.ticket) }
      },
      ({ host, session }) => ({ kind: 'signedIn', session, host }),
    )
  }

  async #step<Answer>(
    stage: Stage,
    call: () => Promise<Answer>,
    next: (answer: Answer) => CentralStep | Promise<CentralStep>,
  ): Promise<CentralStep> {
    const attempt = this.#attempt
    const dropped = () => attempt !== this.#attempt
    try {
      const answer = await call()
      return dropped() ? { kind: 'dropped' } : await next(answer)
    } catch (error) {
      return dropped() ? { kind: 'dropped' } : failed(centralFailure(error, stage))
    }
  }
}
