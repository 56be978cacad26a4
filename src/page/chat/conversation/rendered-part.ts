import type { ChatMessage } from '@velto/api-client'

/** A long history is rendered from its end, and grows by this many messages as the user scrolls up. */
const STEP = 40
/** With more messages rendered than this, those far above the end are unmounted again. */
const MOST_AT_END = 160
/** A message with more lines and marks than this counts as several, or a few dozen of thousands would block the page. */
const PIECES_OF_ONE = 25
const MOST_FOR_ONE = 10

type Messages = readonly ChatMessage[]

const weightOf = ({ body }: ChatMessage): number =>
  Math.min(MOST_FOR_ONE, Math.max(1, (body?.match(/[\n`*_~[]/g)?.length ?? 0) / PIECES_OF_ONE))

/** The index of the first message with at least this `seq`. */
export function indexFrom(messages: Messages, seq: number): number {
  let at = messages.length
  while (at > 0 && (messages[at - 1] as ChatMessage).seq >= seq) at--
  return at
}

/** Once the oldest message is rendered, so is every page that is loaded above it, in the same commit. */
const seqAt = (messages: Messages, index: number): number => (index > 0 && messages[index]?.seq) || -Infinity

/** The `seq` to render from, so that one more step is rendered above the message at `end`. */
function stepAbove(messages: Messages, end: number): number {
  let at = end
  for (let weight = 0; at > 0 && weight < STEP; at--) weight += weightOf(messages[at - 1] as ChatMessage)
  return seqAt(messages, at)
}

/** The `seq` to render from initially. */
export const startOf = (messages: Messages): number => stepAbove(messages, messages.length)

/** The `seq` to render from once the user scrolls near the first rendered message. */
export const earlierThan = (messages: Messages, from: number): number => stepAbove(messages, indexFrom(messages, from))

export const isOverlong = (messages: Messages, from: number): boolean =>
  messages.length - indexFrom(messages, from) > MOST_AT_END
