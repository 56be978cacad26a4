import type { ChatMessage } from '@velto/api-client'
import { unsent, useUnsent } from '../../unsent'

interface Quote {
  message: ChatMessage
  /** On its way with the message that answers it; the next one doesn't quote. */
  leaving: boolean
}

const quotes = unsent<Quote | null>(null)

/** Chooses what the next message in the conversation answers; null when it answers nothing. */
export const quote = (channelId: string, message: ChatMessage | null): void =>
  quotes.put(channelId, message && { message, leaving: false })

export function useQuoted(channelId: string): ChatMessage | null {
  const held = useUnsent(quotes, channelId)
  return held && !held.leaving ? held.message : null
}

/** The quote leaves with its message, and comes back with it. */
export async function sendQuoting(channelId: string, message: ChatMessage, send: () => Promise<void>): Promise<void> {
  const leaving = { message, leaving: true }
  if (quotes.of(channelId)?.message === message) quotes.put(channelId, leaving)
  // After a new sign-in the place may hold another person's.
  const settle = (quoted: ChatMessage | null) => quotes.of(channelId) === leaving && quote(channelId, quoted)
  try {
    await send()
    settle(null)
  } catch (error) {
    settle(message)
    throw error
  }
}
