import type { CompanyAnswer, IssuedSession, LoginAnswer, TicketAnswer } from '@velto/api-client'

// Checks what a server answers during a sign-in. Each function returns a usable record or throws `BadAnswer`.

export interface Ticket extends TicketAnswer {
  tenantId: string
}

export interface Company extends CompanyAnswer {
  tenantId: string
}

export type PortalEntry =
  | { kind: 'workspace'; ticket: Ticket }
  | { kind: 'choose'; portalToken: string; workspaces: Company[] }

export type PortalLogin = { kind: 'mfa'; challengeToken: string } | PortalEntry

/** The server reported success, but with an answer that can't be used. The message quotes none of it. */
export class BadAnswer extends Error {
  override readonly name = 'BadAnswer'

  constructor(missing: string) {
    super(`The answer has no usable ${missing}.`)
  }
}

const membersOf = (value: unknown) => (value ?? {}) as Record<string, unknown>
const optionalText = (value: unknown): string => (typeof value === 'string' ? value : '')

function requiredText(value: unknown, what: string): string {
  if (typeof value !== 'string' || !value.trim()) throw new BadAnswer(what)
  return value
}

/** Servers send an id as a string or a number; from here on it is a string. */
const idOf = (value: unknown, what: string): string =>
  requiredText(typeof value === 'number' ? String(value) : value, what)

export function sessionOf(answer: unknown): IssuedSession {
  const session = membersOf(answer)
  const user = membersOf(session.user)
  const tenant = membersOf(session.tenant)
  return {
    accessToken: requiredText(session.accessToken, 'access token'),
    refreshToken: requiredText(session.refreshToken, 'refresh token'),
    user: {
      id: idOf(user.id, 'user id'),
      email: optionalText(user.email),
      displayName: optionalText(user.displayName),
      mustChangePassword: Boolean(user.mustChangePassword),
    },
    tenant: { id: idOf(tenant.id, 'company id'), name: optionalText(tenant.name) },
  }
}

export function loginOf(answer: unknown): LoginAnswer {
  const { mfaRequired, challengeToken } = membersOf(answer)
  return mfaRequired === true
    ? { mfaRequired, challengeToken: requiredText(challengeToken, 'challenge') }
    : sessionOf(answer)
}

export function ticketOf(answer: unknown): Ticket {
  const { ticket, host, tenantId, name } = membersOf(answer)
  return {
    ticket: requiredText(ticket, 'ticket'),
    host: optionalText(host),
    tenantId: idOf(tenantId, 'company id'),
    name: optionalText(name),
  }
}

function companyOf(row: unknown): Company {
  const { tenantId, name, host, canEnter } = membersOf(row)
  const id = idOf(tenantId, 'company id')
  const address = optionalText(host)
  // A company without a name must not keep the person from the others.
  return { tenantId: id, name: optionalText(name).trim() || address || id, host: address, canEnter: canEnter === true }
}

export function companiesOf(answer: unknown): Company[] {
  if (!Array.isArray(answer)) throw new BadAnswer('list of companies')
  return answer.map(companyOf)
}

export function entryOf(answer: unknown): PortalEntry {
  const { kind, ticket, portalToken, workspaces } = membersOf(answer)
  return kind === 'workspace'
    ? { kind, ticket: ticketOf(ticket) }
    : { kind: 'choose', portalToken: requiredText(portalToken, 'portal token'), workspaces: companiesOf(workspaces) }
}

export function portalLoginOf(answer: unknown): PortalLogin {
  const { kind, challengeToken } = membersOf(answer)
  return kind === 'mfa' ? { kind, challengeToken: requiredText(challengeToken, 'challenge') } : entryOf(answer)
}
