import type { ReactNode } from 'react'
import { Navigate, useInRouterContext, useLocation } from 'react-router'
import { isAdminHost } from '../api'
import { mfaEnrolmentDecision, passwordChangeDecision, type Decision } from './account-decisions'
import { useSession } from './context'

interface Guarded {
  children: ReactNode
}

// A guard reads the router's path, so its gate mounts it only inside a router.

export function MfaEnrolmentGate({ children }: Guarded) {
  return useInRouterContext() ? <MfaEnrolmentGuard>{children}</MfaEnrolmentGuard> : children
}

export function PasswordChangeGate({ children }: Guarded) {
  return useInRouterContext() ? <PasswordChangeGuard>{children}</PasswordChangeGuard> : children
}

/** Keeps a person who must set up a second factor at the account's pages. */
function MfaEnrolmentGuard({ children }: Guarded) {
  const asked = useAsked('mfaEnrolmentRequired')
  return carryOut(mfaEnrolmentDecision({ ...asked, onAdminHost: isAdminHost() }), children)
}

/** Keeps a person who must change the password at the account's pages. */
function PasswordChangeGuard({ children }: Guarded) {
  return carryOut(passwordChangeDecision(useAsked('mustChangePassword')), children)
}

/** Nothing is required while nobody is signed in. */
function useAsked(owed: 'mfaEnrolmentRequired' | 'mustChangePassword') {
  const { user, supportSession } = useSession()
  return { required: user?.[owed], isSupportSession: supportSession !== null, pathname: useLocation().pathname }
}

const carryOut = (decision: Decision, children: ReactNode): ReactNode =>
  decision.action === 'redirect' ? <Navigate to={decision.to} replace /> : children
