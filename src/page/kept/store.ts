import { useCallback, useSyncExternalStore } from 'react'

/** One kind of thing that the page keeps for the account, by the key of its record. */
export interface Kept<T> {
  of(key: string): T
  keys(): string[]
  /** Putting `nothing` removes the entry. */
  put(key: string, value: T): void
  subscribe(listener: () => void): () => void
  nothing: T
}

const clearers: (() => void)[] = []

/**
 * Declares a kind of thing to keep, such as what a person has typed and not yet sent; call it once, at module level.
 * Entries live in memory, outside the query cache, so they outlast every screen, a cancelled company switch and an
 * expired session.
 */
export function kept<T>(nothing: T): Kept<T> {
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

export function useKept<T>(store: Kept<T>, key: string): T {
  return useSyncExternalStore(
    store.subscribe,
    useCallback(() => store.of(key), [store, key]),
  )
}

/** `useState` for what must outlast its view. */
export function useKeptState<T>(store: Kept<T>, key: string): [T, (value: T) => void] {
  return [useKept(store, key), value => store.put(key, value)]
}

/** Empties every store. */
export function discardKept(): void {
  for (const clear of clearers) clear()
}

/** Keeps `running` under the key until `work` succeeds, whichever screen is open by then. */
export async function keepUntilSent<T>(
  store: Kept<T>,
  key: string,
  running: T,
  work: () => Promise<unknown>,
  failed: (error: unknown) => T,
): Promise<void> {
  store.put(key, running)
  const settle = (value: T) => {
    // Ignore the result if the entry was discarded or replaced meanwhile.
    if (store.of(key) === running) store.put(key, value)
  }
  try {
    await work()
    settle(store.nothing)
  } catch (error) {
    settle(failed(error))
  }
}
