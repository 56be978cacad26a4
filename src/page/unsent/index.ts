import { useCallback, useSyncExternalStore } from 'react'
import { queryClient } from '../api/query-client'

/** What a person has begun and not sent, each at its place: a conversation, a thread or a message. */
export interface Unsent<T> {
  of(place: string): T
  /** With the value for "nothing" the place is free again. */
  put(place: string, value: T): void
  subscribe(listener: () => void): () => void
  nothing: T
}

/** It lies beside the session's other data, above every screen, and goes with it when the session ends. */
export function unsent<T>(name: string, nothing: T): Unsent<T> {
  const queryKey = ['chat', 'unsent', name]
  queryClient.setQueryDefaults(queryKey, { gcTime: Infinity })
  const listeners = new Set<() => void>()
  const all = () => queryClient.getQueryData<ReadonlyMap<string, T>>(queryKey)
  return {
    nothing,
    of: place => all()?.get(place) ?? nothing,
    put(place, value) {
      const places = new Map(all())
      if (value === nothing) places.delete(place)
      else places.set(place, value)
      queryClient.setQueryData(queryKey, places)
      for (const listener of listeners) listener()
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

export function useUnsent<T>(held: Unsent<T>, place: string): T {
  return useSyncExternalStore(
    held.subscribe,
    useCallback(() => held.of(place), [held, place]),
  )
}

/** Keeps it until it has arrived, whichever screen is open by then. */
export async function sendUnsent<T>(
  held: Unsent<T>,
  place: string,
  running: T,
  work: () => Promise<unknown>,
  failed: (error: unknown) => T,
): Promise<void> {
  held.put(place, running)
  const settle = (value: T) => {
    // Given up meanwhile, or after a new sign-in the place may hold another person's.
    if (held.of(place) === running) held.put(place, value)
  }
  try {
    await work()
    settle(held.nothing)
  } catch (error) {
    settle(failed(error))
  }
}
