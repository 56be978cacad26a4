/** The session, and the responses of the sign-in steps. */

/** The answer of GET /auth/me. */
export interface SessionPayload {
  user: User
  tenant: Tenant
  /** Set while an operator of the platform works for this company. */
  supportSession?: Record<string, unknown> | null
}

export interface User {
  id: string
  displayName: string
  email?: string
  locale?: string | null
  theme?: string | null
  themeAccent?: string | null
  dateFormat?: string | null
  calendar?: string | null
  timeZone?: string | null
  /** Granted permission patterns. */
  permissions?: string[]
  /** Set for an auditor, whose access ends then. */
  auditorUntil?: string | null
  apps?: string[] | null
  modules?: Record<string, string[]> | null
  mfaEnrolmentRequired?: boolean
  mustChangePassword?: boolean
}

export interface Tenant {
  /** "platform" for the operator's own company. */
  id: string
  name?: string
  countryCode?: string | null
  address?: { country?: string | null } | null
  installedApps?: string[]
  timeZone?: string | null
  dateFormat?: string | null
  calendar?: string | null
  aiActionsEnabled?: boolean
}

export type ProfilePatch = Partial<
  Pick<User, 'locale' | 'theme' | 'themeAccent' | 'dateFormat' | 'calendar' | 'timeZone'>
>

/** The session that a company server hands out after a sign-in. */
export interface IssuedSession {
  accessToken: string
  refreshToken: string
  expiresAt?: string
  user: { id: string | number; email: string; displayName?: string | null; mustChangePassword?: boolean }
  tenant: { id: string | number; name: string }
}

export interface MfaChallenge {
  mfaRequired: true
  challengeToken: string
}

export type LoginAnswer = MfaChallenge | IssuedSession

export interface LoginRequest {
  email?: string
  username?: string
  password: string
  rememberMe?: boolean
  desktopApp?: string
}

/** A hand-off to a company: the ticket is spent at its host. */
export interface TicketAnswer {
  ticket: string
  host: string
  tenantId: string | number
  name: string
}

export interface CompanyAnswer {
  tenantId: string | number
  name: string
  host: string
  canEnter: boolean
}

export type PortalEntryResult =
  | { kind: 'workspace'; ticket: TicketAnswer }
  | { kind: 'choose'; portalToken: string; workspaces: CompanyAnswer[] }

export type PortalSignInResult = { kind: 'mfa'; challengeToken: string } | PortalEntryResult

export interface PcGrant {
  /** Null when the server grants none. */
  pcToken: string | null
}
