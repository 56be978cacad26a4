/** Something new in a conversation. A mention arrives twice: as its message and as a notification. */
export interface Arrival {
  as: 'message' | 'notification'
  mentions: boolean
}

export interface Told {
  at: number
  /** The other arrivals of mentions that were told, each with the time until which it may still come. */
  twins: readonly { as: Arrival['as']; until: number }[]
}

export const NOTHING_TOLD: Told = { at: -Infinity, twins: [] }

/** A conversation is told at most this often. */
const TURN_MS = 15_000

/** The interval of the poll that brings it, and a margin for the answer. */
const TWIN_WITHIN_MS = { message: 20_000, notification: 65_000 }

/**
 * Whether a conversation's news is told now. A lively conversation waits for its next turn. A mention doesn't wait, but
 * it makes no sound out of turn.
 */
export function takeTurn(
  last: Told,
  { as, mentions }: Arrival,
  now: number,
): { tell: 'aloud' | 'silently' | 'later' | 'never'; told: Told } {
  const twins = last.twins.filter(({ until }) => now < until)
  const twin = mentions ? twins.findIndex(awaited => awaited.as === as) : -1
  if (twin >= 0) return { tell: 'never', told: { ...last, twins: twins.toSpliced(twin, 1) } }
  const isTurn = now - last.at >= TURN_MS
  if (!mentions) return isTurn ? { tell: 'aloud', told: { at: now, twins } } : { tell: 'later', told: last }
  const other = as === 'message' ? 'notification' : 'message'
  const told = { at: now, twins: [...twins, { as: other, until: now + TWIN_WITHIN_MS[other] } as const] }
  return { tell: isTurn ? 'aloud' : 'silently', told }
}
