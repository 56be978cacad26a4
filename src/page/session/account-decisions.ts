import { ADMIN_MFA_PATH, isAtOrBelow, MFA_PATH, PASSWORD_PATH } from '../routes/links'

export type Decision = { action: 'render' } | { action: 'redirect'; to: string }

interface Asked {
  required: unknown
  isSupportSession: boolean
  pathname: string
}

/** Whoever owes something is sent to `to`, unless they are there or on one of the pages that are `also` open. */
function decide({ required, isSupportSession, pathname }: Asked, to: string, ...also: string[]): Decision {
  const mayStay = required !== true || isSupportSession || [to, ...also].some(page => isAtOrBelow(pathname, page))
  return mayStay ? { action: 'render' } : { action: 'redirect', to }
}

export const mfaEnrolmentDecision = (asked: Asked & { onAdminHost: boolean }): Decision =>
  decide(asked, asked.onAdminHost ? ADMIN_MFA_PATH : MFA_PATH)

/** The second factor's page stays open, or a person who owes both would be sent back and forth. */
export const passwordChangeDecision = (asked: Asked): Decision => decide(asked, PASSWORD_PATH, MFA_PATH)
