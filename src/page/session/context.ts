import type { SessionPayload, Tenant, User } from '@velto/api-client'
import { permissionKey } from '@velto/core'
import { createContext, useContext } from 'react'
import type { EndedNotice } from './ended'

/** What a seat was given: apps, parts of apps, and what the company has installed; null stands for no limit. */
export interface SeatScope {
  apps: string[] | null
  modules: Record<string, string[]> | null
  installed: string[] | null
}

export interface SessionInfo {
  status: 'loading' | 'authenticated' | 'anonymous'
  ended: boolean
  endedNotice: EndedNotice | null
  clearEndedNotice: () => void
  user: User | null
  tenant: Tenant | null
  supportSession: Record<string, unknown> | null
  can: (permission: string) => boolean
  seatScope: SeatScope
  /** Reads everything about the session again. */
  refresh: () => Promise<void>
  setSession: (payload: SessionPayload & Partial<TokenFields>) => void
  signOut: () => Promise<void>
}

interface TokenFields {
  accessToken: string
  refreshToken: string
  expiresAt: string
}

export const SessionContext = createContext<SessionInfo | null>(null)

export function useSession(): SessionInfo {
  const session = useContext(SessionContext)
  if (!session) throw new Error('useSession must be used inside <SessionProvider>.')
  return session
}

export const useCan = (permission: string): boolean => useSession().can(permission)

export const meetingsPermission = (area: string, action: string) => permissionKey('meetings', area, action)

export const useMeetingsCan = (area: string, action: string): boolean => useCan(meetingsPermission(area, action))

export const useCurrentUserId = (): string | null => useSession().user?.id ?? null

export const useUserTimeZone = (): string =>
  useSession().user?.timeZone || Intl.DateTimeFormat().resolvedOptions().timeZone || 'UTC'
