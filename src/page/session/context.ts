import type { SessionPayload, Tenant, User } from '@velto/api-client'
import { permissionKey } from '@velto/core'
import { createContext, useContext } from 'react'
import { useDeviceZone } from '../desktop/clock'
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
  /** No caller in this program: the host signs in and keeps the tokens. */
  setSession: (payload: SessionPayload & Partial<TokenFields>) => void
  /** No caller in this program, and it would leave the host signed in: screens call `parlo.signOut`. */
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

type MeetingsArea =
  | 'actions'
  | 'agendas'
  | 'chat'
  | 'dashboard'
  | 'externalchat'
  | 'meetings'
  | 'minutes'
  | 'notes'
  | 'presence'
  | 'readstate'
  | 'rooms'
  | 'settings'
type MeetingsAction = 'read' | 'create' | 'update' | 'delete' | 'approve'

export const meetingsPermission = (area: MeetingsArea, action: MeetingsAction) =>
  permissionKey('meetings', area, action)

export const useMeetingsCan = (area: MeetingsArea, action: MeetingsAction): boolean =>
  useCan(meetingsPermission(area, action))

export const useCurrentUserId = (): string | null => useSession().user?.id ?? null

export const useCompanyTimeZone = (): string | null => useSession().tenant?.timeZone ?? null

export function useUserTimeZone(): string {
  const deviceZone = useDeviceZone()
  return useSession().user?.timeZone || deviceZone
}
