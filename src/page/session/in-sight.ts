import { type Query, useQueryClient } from '@tanstack/react-query'
import { isRefusal } from '@velto/api-client/errors'
import { useEffect, useEffectEvent, useRef } from 'react'
import { isHostRefusal } from '../api'
import { useToday } from '../desktop/clock'
import { isLooking } from '../desktop/visibility'
import { watchWake } from './wake'

/** How old an answer may get on screen, unless its query's `meta` says otherwise. */
const MOST_AGE_MS = 300_000
/** A failed read is made up for sooner. */
const AGE_AFTER_FAILURE_MS = 60_000
/** Until then, nobody is told that a read which they didn't ask for has failed. */
const STILL_TRUE_MS = 2 * MOST_AGE_MS
const LOOK_EVERY_MS = 30_000
const READ_AFTER_MS = 100
/** The host sends five reads at once, one of which waits for news: what the person opens next needs a place, too. */
const AT_ONCE = 3

/** Whether the answer is as old as it may get, to the nearest look. What never arrived has a button to try again. */
function isDue({ state, meta }: Query): boolean {
  const { data, dataUpdatedAt, errorUpdatedAt, fetchStatus } = state
  const hasFailed = errorUpdatedAt > dataUpdatedAt
  const mostAge = meta?.mostAgeMs ?? (hasFailed ? AGE_AFTER_FAILURE_MS : MOST_AGE_MS)
  const age = Date.now() - Math.max(dataUpdatedAt, errorUpdatedAt)
  return data !== undefined && fetchStatus === 'idle' && age > mostAge - LOOK_EVERY_MS / 2
}

/** Without a sign of it on the page, unless something has changed. */
async function readAgain(query: Query): Promise<void> {
  const { status, error, dataUpdatedAt } = query.state
  const watching = new Set(query.observers)
  await query.fetch(undefined, { cancelRefetch: true }).catch((failure: unknown) => {
    // Whoever has opened a screen meanwhile has asked.
    const isAsked = query.observers.some(observer => !watching.has(observer))
    const isTold = isAsked || isRefusal(failure) || Date.now() - dataUpdatedAt >= STILL_TRUE_MS
    if (!isTold) query.setState({ status, error })
  })
}

/**
 * A few at a time. What has left the screen by its turn is not read, nor what somebody else has asked for meanwhile.
 * Each round has places of its own: after a sleep, nothing waits for reads that hang since before it.
 */
export function readInTurn(queries: Query[]): void {
  const waiting = queries.map(query => ({ query, before: query.state }))
  const readNext = async (): Promise<void> => {
    const next = waiting.shift()
    if (!next) return
    if (next.query.isActive() && next.query.state === next.before) await readAgain(next.query)
    return readNext()
  }
  for (let place = 0; place < AT_ONCE; place++) void readNext()
}

/**
 * Keeps what is on screen true for as long as somebody looks, whichever screen it is: each answer is read again before
 * it is too old, and all of them at midnight and when the person comes back after a minute elsewhere.
 */
export function useReadingAgain(zone: string, holdsSession: () => boolean): void {
  const queryClient = useQueryClient()
  const next = useRef<{ timer?: ReturnType<typeof setTimeout>; readsAll: boolean }>({ readsAll: false })

  function read() {
    const { readsAll } = next.current
    next.current.readsAll = false
    const isWanted = readsAll ? ({ state }: Query) => !isHostRefusal(state.error) : isDue
    // What was read before may be hours old. After the clock was set back, it would even count as fresh for as long.
    if (readsAll) void queryClient.invalidateQueries({ predicate: isWanted, refetchType: 'none' })
    if (!holdsSession()) return
    const shown = queryClient.getQueryCache().findAll({ type: 'active', predicate: isWanted })
    readInTurn(shown.filter(query => !query.isStatic()))
  }
  // In the morning the PC wakes and a new day begins, and all of it is read once.
  const readSoon = useEffectEvent((all: boolean) => {
    next.current.readsAll ||= all
    clearTimeout(next.current.timer)
    next.current.timer = setTimeout(read, READ_AFTER_MS)
  })

  useEffect(() => watchWake({ onWake: () => readSoon(true) }), [])
  useEffect(() => {
    const timer = setInterval(() => isLooking() && readSoon(false), LOOK_EVERY_MS)
    return () => clearInterval(timer)
  }, [])
  const today = useToday(zone)
  const readOn = useRef(today)
  useEffect(() => {
    if (readOn.current !== today) readSoon(true)
    readOn.current = today
  }, [today])
}
