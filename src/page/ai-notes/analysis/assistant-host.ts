import { type ComponentType, useSyncExternalStore } from 'react'
import { useSession } from '../../session'

export interface AssistantAsk {
  ask: string
  from: { kind: 'note'; id: string }
  chatId: null
  seq: number
}

function cell<T>(value: T) {
  const listeners = new Set<() => void>()
  return {
    get: () => value,
    set(next: T) {
      if (next === value) return
      value = next
      for (const listener of listeners) listener()
    },
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/** Where an assistant's panel makes itself known and finds what it is asked. This program has no such panel. */
export const AssistantHost = {
  panel: cell<ComponentType | null>(null),
  open: cell(false),
  asks: cell<AssistantAsk[]>([]),
}

let lastSeq = 0

globalThis.window?.addEventListener('velto:signed-out', () => AssistantHost.asks.set([]))

/** Returns the id of the chat that takes the ask: none, until a panel has opened one. */
export function askAssistant({ ask, from }: Pick<AssistantAsk, 'ask' | 'from'>): null {
  if (ask.trim()) {
    AssistantHost.asks.set([...AssistantHost.asks.get(), { ask, from, chatId: null, seq: ++lastSeq }])
    AssistantHost.open.set(true)
  }
  return null
}

export function useAssistantAvailable(): boolean {
  const panel = useSyncExternalStore(AssistantHost.panel.subscribe, AssistantHost.panel.get)
  const { status, user } = useSession()
  return panel !== null && status === 'authenticated' && typeof user?.auditorUntil !== 'string'
}
