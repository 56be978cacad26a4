import type { ChatMessage } from '@velto/api-client'

/** A long history is drawn from its end, and grows upwards as the reader gets near what is drawn. */

const STEP = 40
/** From here on, what lies far above the end is let go again. */
const MOST_AT_END = 160

type Messages = readonly ChatMessage[]

/** The place of the first message with at least this `seq`. */
export function indexFrom(messages: Messages, seq: number): number {
  let at = messages.length
  while (at > 0 && (messages[at - 1] as ChatMessage).seq >= seq) at--
  return at
}

/** The `seq` from which a conversation is drawn at first: null until it has messages. */
export const startOf = (messages: Messages): number | null => messages[Math.max(0, messages.length - STEP)]?.seq ?? null

/** The `seq` to draw from once the reader comes near the top of what is drawn. */
export const earlierThan = (messages: Messages, from: number): number =>
  messages[Math.max(0, indexFrom(messages, from) - STEP)]?.seq ?? from

export const isOverlong = (messages: Messages, from: number): boolean =>
  messages.length - indexFrom(messages, from) > MOST_AT_END
