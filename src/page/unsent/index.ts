import { useCallback, useSyncExternalStore } from 'react'

/** One kind of work that a person has typed or recorded and not yet sent or saved, by the key of its record. */
export interface Unsent<T> {
  of(key: string): T
  keys(): string[]
  /** Putting `nothing` removes the entry. */
  put(key: string, value: T): void
  subscribe(listener: () => void): () => void
  nothing: T
}

const clearers: (() => void)[] = []
let owner: string | null = null
/** Set from the moment the owner has gone until somebody enters. */
let absence: Promise<void> | undefined
let endAbsence: (() => void) | undefined
const finishing = new Set<Promise<unknown>>()

/**
 * Declares a kind of unsent work; call it once, at module level. Entries live in memory, outside the query cache, so
 * they outlast every screen, a cancelled company switch and an expired session.
 */
export function unsent<T>(nothing: T): Unsent<T> {
  const entries = new Map<string, T>()
  const listeners = new Set<() => void>()
  const notify = () => listeners.forEach(listener => listener())
  clearers.push(() => {
    entries.clear()
    notify()
  })
  return {
    nothing,
    of: key => entries.get(key) ?? nothing,
    keys: () => [...entries.keys()],
    put(key, value) {
      if (value === nothing) entries.delete(key)
      else entries.set(key, value)
      notify()
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/** Empties every kind of unsent work. */
export function discardUnsent(): void {
  for (const clear of clearers) clear()
}

/** Hands the store to the account that has entered. Another account's work is discarded. */
export function claimUnsent(account: string): void {
  if (account !== owner) discardUnsent()
  owner = account
  endAbsence?.()
  absence = undefined
}

/** The account that entered last. */
export const unsentOwner = (): string | null => owner

/** The account has gone. Whose session comes next is not known before `claimUnsent`. */
export function holdUnsent(): void {
  absence ??= new Promise(resolve => (endAbsence = resolve))
}

/** Work that sends by itself waits for this, then looks whether it has been discarded. */
export const untilClaimed = async (): Promise<void> => absence

/** Marks work that a sign-out, a company switch or quitting waits for, though only for a few seconds. */
export function finishBeforeLeaving<T>(work: Promise<T>): Promise<T> {
  finishing.add(work)
  return work.finally(() => finishing.delete(work))
}

/** One request often follows another, as in a queue of messages, so the work is over once none has followed. */
export async function untilFinished(): Promise<void> {
  while (finishing.size > 0) {
    await Promise.allSettled(finishing)
    await new Promise(resolve => setTimeout(resolve))
  }
}

export function useUnsent<T>(held: Unsent<T>, key: string): T {
  return useSyncExternalStore(
    held.subscribe,
    useCallback(() => held.of(key), [held, key]),
  )
}

/** Holds `running` under the key until `work` succeeds, whichever screen is open by then. */
export async function sendUnsent<T>(
  held: Unsent<T>,
  key: string,
  running: T,
  work: () => Promise<unknown>,
  failed: (error: unknown) => T,
): Promise<void> {
  held.put(key, running)
  const settle = (value: T) => {
    // Ignore the result if the entry was discarded or replaced meanwhile.
    if (held.of(key) === running) held.put(key, value)
  }
  try {
    await work()
    settle(held.nothing)
  } catch (error) {
    settle(failed(error))
  }
}
