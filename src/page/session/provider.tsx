import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { SessionPayload, Tenant, User } from '@velto/api-client'
import { hasPermission, isAppKey } from '@velto/core'
import { useCallback, useEffect, useMemo, useRef, useState, type ReactNode } from 'react'
import { getClient, pageTokenStore } from '../api'
import { useI18n } from '../i18n'
import { SessionContext, type SeatScope, type SessionInfo } from './context'
import { endedNoticeOf, onSessionEnded, type EndedNotice } from './ended'
import { AccountGuards } from './guards'
import { shortStamp } from './short-stamp'
import { watchWake } from './wake'

const SESSION_KEY = ['session', 'me']
const RETURN_OWNER_KEY = 'velto.returnTo.owner'
const CONVERSATION_KEY = 'velto.ai.conversation'
/** How soon a server that could not be reached is asked again while nobody is signed in for want of its answer. */
const ASK_AGAIN_MS = 5_000

const codeOf = (error: unknown) => (error as { code?: unknown } | null)?.code
const isPassing = (error: unknown) => ['network_error', 'server_error', 'offline'].includes(codeOf(error) as string)
const isRefusal = (error: unknown) => ['unauthorized', 'forbidden'].includes(codeOf(error) as string)

const isSession = (value: unknown): value is SessionPayload => {
  const user = (value as SessionPayload | null)?.user
  return typeof user === 'object' && user !== null
}

export function seatScopeOf(user: User | null, tenant: Tenant | null): SeatScope {
  const known = (apps: unknown) => (Array.isArray(apps) ? apps.filter(isAppKey) : null)
  const apps = known(user?.apps)
  const modules = Object.entries(user?.modules ?? {}).filter(
    ([app, names]) => isAppKey(app) && Array.isArray(names) && names.length > 0,
  )
  return {
    apps: apps?.length ? apps : null,
    modules: modules.length ? Object.fromEntries(modules) : null,
    installed: known(tenant?.installedApps),
  }
}

/** Who is signed in, at which company, and what they may do there. */
export function SessionProvider({ children }: { children: ReactNode }) {
  const queryClient = useQueryClient()
  const { dates, format } = useI18n()
  const [session, setSession] = useState<SessionPayload | null>(null)
  const [status, setStatus] = useState<SessionInfo['status']>('loading')
  const [endedNotice, setEndedNotice] = useState<EndedNotice | null>(null)
  const [ended, setEnded] = useState(false)

  const show = useCallback((payload: SessionPayload | null) => {
    setSession(payload)
    setStatus(payload ? 'authenticated' : 'anonymous')
  }, [])

  const clearNotice = useCallback(() => {
    setEnded(false)
    setEndedNotice(null)
  }, [])

  const query = useQuery({
    queryKey: SESSION_KEY,
    queryFn: async () => (await getClient().auth.me()) ?? null,
    staleTime: 60_000,
    retry: (failures, error) => failures < 3 && isPassing(error),
    // A PC that wakes or starts is often quicker than its network: nobody should have to press a button for that.
    refetchInterval: ({ state }) => (state.status === 'error' && isPassing(state.error) ? ASK_AGAIN_MS : false),
  })
  const { data, dataUpdatedAt, error, errorUpdatedAt, refetch } = query

  useEffect(() => {
    if (data === undefined) return
    show(isSession(data) ? data : null)
    if (isSession(data)) clearNotice()
  }, [data, dataUpdatedAt, show, clearNotice])

  const held = useRef(session)
  held.current = session
  useEffect(() => {
    // A passing failure keeps a signed-in person where they are.
    if (error && (!held.current || isRefusal(error))) show(null)
  }, [error, errorUpdatedAt, show])

  const lastUserId = useRef<string | null>(null)
  useEffect(() => {
    if (status === 'authenticated') lastUserId.current = session?.user.id ?? lastUserId.current
    if (status !== 'anonymous' || lastUserId.current === null) return
    rememberReturnOwner(lastUserId.current)
    lastUserId.current = null
    queryClient.clear()
  }, [status, session, queryClient])

  const refresh = useCallback(async () => {
    // A cleared cache no longer knows the query, so marking it stale alone would fetch nothing.
    await refetch()
  }, [refetch])

  useEffect(() => watchWake({ onWake: () => held.current && void refetch() }), [refetch])

  const formatInstant = useCallback(
    (instant: string) =>
      dates.format || dates.calendar !== 'gregory'
        ? format.dateTime(instant)
        : shortStamp(instant, Date.now(), dates.timeZone),
    [dates, format],
  )
  useEffect(
    () =>
      onSessionEnded((kind, detail) => {
        if (kind === 'signedOut') clearNotice()
        else if (held.current) {
          setEnded(true)
          setEndedNotice(shown => shown ?? endedNoticeOf(detail, formatInstant))
        }
        show(null)
      }),
    [show, clearNotice, formatInstant],
  )

  const value = useMemo<SessionInfo>(() => {
    const user = session?.user ?? null
    const tenant = session?.tenant ?? null
    const granted = Array.isArray(user?.permissions) ? user.permissions : []
    return {
      status,
      ended,
      endedNotice,
      clearEndedNotice: () => setEndedNotice(null),
      user,
      tenant,
      supportSession: session?.supportSession ?? null,
      can: permission => hasPermission(granted, permission),
      seatScope: seatScopeOf(user, tenant),
      refresh,
      setSession: ({ accessToken = '', refreshToken = '', expiresAt = '', ...payload }) => {
        void pageTokenStore.signIn({ accessToken, refreshToken, expiresAt })
        clearNotice()
        show(payload)
        queryClient.setQueryData(SESSION_KEY, payload)
      },
      signOut: async () => {
        await getClient()
          .auth.logout()
          .catch(() => undefined)
        await pageTokenStore.clear()
        forgetConversation()
        window.dispatchEvent(new Event('velto:signed-out'))
        clearNotice()
        show(null)
        queryClient.clear()
      },
    }
  }, [session, status, ended, endedNotice, refresh, show, clearNotice, queryClient])

  return (
    <SessionContext value={value}>
      <AccountGuards>{children}</AccountGuards>
    </SessionContext>
  )
}

function rememberReturnOwner(userId: string): void {
  try {
    localStorage.setItem(RETURN_OWNER_KEY, userId)
  } catch {
    // The next sign-in then starts at the start route.
  }
}

function forgetConversation(): void {
  try {
    sessionStorage.removeItem(CONVERSATION_KEY)
  } catch {
    // Session storage ends with the page anyway.
  }
}
