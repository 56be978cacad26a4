import { useState, type ReactNode } from 'react'
import { Navigate, useLocation } from 'react-router'
import { isAdminHost } from '../api'
import { mfaEnrolmentDecision, passwordChangeDecision } from './account-decisions'
import { useSession } from './context'

/**
 * Leads whoever must set up a second factor or change the password to the account's pages, with the next change of
 * screen. Whoever begins to owe it stays where they are, or a half-filled form would be lost.
 */
export function AccountGuard({ children }: { children: ReactNode }) {
  const { user, supportSession } = useSession()
  const { pathname } = useLocation()
  const [openedAt, setOpenedAt] = useState<string | null>(null)
  const asked = { isSupportSession: supportSession !== null, pathname }
  const decisions = [
    mfaEnrolmentDecision({ ...asked, required: user?.mfaEnrolmentRequired, onAdminHost: isAdminHost() }),
    passwordChangeDecision({ ...asked, required: user?.mustChangePassword }),
  ]
  const away = decisions.find(decision => decision.action === 'redirect')
  if (!away && openedAt !== pathname) setOpenedAt(pathname)
  return away && openedAt !== pathname ? <Navigate to={away.to} replace /> : children
}
