import { replaceEqualDeep } from '@tanstack/react-query'
import type { ChatMessage } from '@velto/api-client'

export type MessageList = readonly ChatMessage[]

/**
 * The later record of a message wins, and the list is ordered by `seq`. Unchanged messages and an unchanged list keep
 * their identity, so that only changed rows re-render.
 */
export function mergeMessages(held: MessageList, incoming: MessageList): MessageList {
  if (incoming.length === 0) return held
  const byId = new Map(held.map(message => [message.id, message]))
  let changed = false
  for (const message of incoming) {
    const before = byId.get(message.id)
    const after = before ? replaceEqualDeep(before, message) : message
    if (after === before) continue
    byId.set(message.id, after)
    changed = true
  }
  return changed ? [...byId.values()].sort((a, b) => a.seq - b.seq) : held
}
