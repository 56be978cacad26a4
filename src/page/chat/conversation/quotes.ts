import type { ChatMessage } from '@velto/api-client'
import { unsent, useUnsent } from '../../unsent'

interface Quote {
  message: ChatMessage
  /** The message that quotes it is being sent, so the next one must not quote it too. */
  leaving: boolean
}

const quotes = unsent<Quote | null>(null)

/** Sets the message that the conversation's next message quotes; null clears it. */
export const quote = (channelId: string, message: ChatMessage | null): void =>
  quotes.put(channelId, message && { message, leaving: false })

export function useQuoted(channelId: string): ChatMessage | null {
  const held = useUnsent(quotes, channelId)
  return held && !held.leaving ? held.message : null
}

/** Hides the quote while `send` runs; clears it on success and restores it on failure. */
export async function sendQuoting(channelId: string, message: ChatMessage, send: () => Promise<void>): Promise<void> {
  const leaving = { message, leaving: true }
  if (quotes.of(channelId)?.message === message) quotes.put(channelId, leaving)
  // Ignore the result if the entry was replaced meanwhile, for example after a new sign-in.
  const settle = (quoted: ChatMessage | null) => quotes.of(channelId) === leaving && quote(channelId, quoted)
  try {
    await send()
    settle(null)
  } catch (error) {
    settle(message)
    throw error
  }
}
