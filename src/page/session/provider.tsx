import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { Tenant, User } from '@velto/api-client'
import { hasPermission, isAppKey } from '@velto/core'
import { useCallback, useEffect, useMemo, useRef, useState, type ReactNode } from 'react'
import { getClient, pageTokenStore } from '../api'
import { useI18n } from '../i18n'
import { ignoreFailure } from '../log'
import { SessionContext, type SeatScope, type SessionInfo } from './context'
import { endedNoticeOf, onSessionEnded } from './ended'
import { useReadingAgain } from './in-sight'
import { readSession } from './record-readers'
import { shortStamp } from './short-stamp'

const SESSION_KEY = ['session', 'me']
const RETURN_OWNER_KEY = 'velto.returnTo.owner'
const CONVERSATION_KEY = 'velto.ai.conversation'
/** How often to ask who is signed in while no answer has come. */
const ASK_AGAIN_MS = 5_000
/** The same after a refusal, and while the person owes the account something, which they do in the browser. */
const ASK_SELDOM_MS = 30_000
/** A server that hangs fails no request for minutes. Until then the window would say nothing but "Loading…". */
const LONGEST_LOADING_MS = 15_000

const NOT_ENDED: Pick<SessionInfo, 'ended' | 'endedNotice'> = { ended: false, endedNotice: null }

const codeOf = (error: unknown) => (error as { code?: unknown } | null)?.code
const isPassing = (error: unknown) => ['network_error', 'server_error', 'offline'].includes(codeOf(error) as string)
const retrySessionQuery = (failures: number, error: unknown) => failures < 3 && isPassing(error)
/** Only a refusal ends the session: any other failure may pass. */
const keepSessionOnError = (error: unknown) => !['unauthorized', 'forbidden'].includes(codeOf(error) as string)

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
  const { data, error, isPending, refetch } = useQuery({
    queryKey: SESSION_KEY,
    queryFn: () => getClient().auth.me().then(readSession),
    staleTime: 60_000,
    retry: retrySessionQuery,
    // A PC that wakes or starts is often ready before its network, and only the host ends a session for good: so retry
    // without waiting for the user.
    refetchInterval: ({ state: { data: held, error: failure } }) => {
      const isRefused = failure && !keepSessionOnError(failure)
      if (isRefused || held?.user.mfaEnrolmentRequired || held?.user.mustChangePassword) return ASK_SELDOM_MS
      return failure && held === undefined ? ASK_AGAIN_MS : false
    },
  })

  const session = data && keepSessionOnError(error) ? data : null
  // A refetch after a failure must not return to "loading", which would replace the screen.
  const [settled, setSettled] = useState(false)
  if (!isPending && !settled) setSettled(true)
  useEffect(() => {
    const timer = setTimeout(setSettled, LONGEST_LOADING_MS, true)
    return () => clearTimeout(timer)
  }, [])
  const status = session ? 'authenticated' : settled ? 'anonymous' : 'loading'

  const lastUserId = useRef<string | null>(null)
  useEffect(() => {
    if (status === 'authenticated') lastUserId.current = session?.user.id ?? lastUserId.current
    if (status !== 'anonymous' || lastUserId.current === null) return
    rememberReturnOwner(lastUserId.current)
    lastUserId.current = null
    queryClient.clear()
  }, [status, session, queryClient])

  const holdsSession = useCallback(() => Boolean(queryClient.getQueryData(SESSION_KEY)), [queryClient])
  useReadingAgain(dates.timeZone, holdsSession)

  const [ending, setEnding] = useState(NOT_ENDED)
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
        if (kind === 'signedOut') setEnding(NOT_ENDED)
        else if (holdsSession()) setEnding({ ended: true, endedNotice: endedNoticeOf(detail, formatInstant) })
        queryClient.setQueryData(SESSION_KEY, null)
      }),
    [holdsSession, formatInstant, queryClient],
  )

  const value = useMemo<SessionInfo>(() => {
    const user = session?.user ?? null
    const tenant = session?.tenant ?? null
    const granted = user?.permissions ?? []
    return {
      status,
      ...(session ? NOT_ENDED : ending),
      clearEndedNotice: () => setEnding(({ ended }) => ({ ended, endedNotice: null })),
      user,
      tenant,
      supportSession: session?.supportSession ?? null,
      can: permission => hasPermission(granted, permission),
      seatScope: seatScopeOf(user, tenant),
      // A cleared cache no longer knows the query, so marking it stale alone would fetch nothing.
      refresh: async () => {
        await refetch()
      },
      setSession: ({ accessToken = '', refreshToken = '', expiresAt = '', ...payload }) => {
        pageTokenStore.signIn({ accessToken, refreshToken, expiresAt })
        queryClient.setQueryData(SESSION_KEY, payload)
      },
      signOut: async () => {
        await getClient().auth.logout().catch(ignoreFailure('logging out'))
        pageTokenStore.clear()
        forgetConversation()
        window.dispatchEvent(new Event('velto:signed-out'))
        setEnding(NOT_ENDED)
        queryClient.setQueryData(SESSION_KEY, null)
      },
    }
  }, [session, status, ending, refetch, queryClient])

  return <SessionContext value={value}>{children}</SessionContext>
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
