import type { ReactNode } from 'react'
import { Navigate, useLocation } from 'react-router'
import { isAdminHost } from '../api'
import { isAtOrBelow } from '../routes/paths'
import { useSession } from './context'

interface Asked {
  required: unknown
  isSupportSession: boolean
  pathname: string
}

/** Where a person goes who must set up a second factor first, or null to stay. */
export function mfaEnrolmentTarget({
  required,
  isSupportSession,
  pathname,
  onAdminHost,
}: Asked & { onAdminHost: boolean }): string | null {
  const target = onAdminHost ? '/admin/enrol-mfa' : '/account/mfa'
  return required !== true || isSupportSession || isAtOrBelow(pathname, target) ? null : target
}

/** Where a person goes who must change the password first, or null to stay. */
export function passwordChangeTarget({ required, isSupportSession, pathname }: Asked): string | null {
  const allowed = ['/account/password', '/account/mfa'].some(target => isAtOrBelow(pathname, target))
  return required !== true || isSupportSession || allowed ? null : '/account/password'
}

/** Keeps a person who still owes a second factor or a new password at the account's pages. */
export function AccountGuards({ children }: { children: ReactNode }) {
  const { status, user, supportSession } = useSession()
  const { pathname } = useLocation()
  if (status !== 'authenticated') return children
  const isSupportSession = supportSession !== null
  const target =
    mfaEnrolmentTarget({
      required: user?.mfaEnrolmentRequired,
      isSupportSession,
      pathname,
      onAdminHost: isAdminHost(),
    }) ?? passwordChangeTarget({ required: user?.mustChangePassword, isSupportSession, pathname })
  return target ? <Navigate to={target} replace /> : children
}
