/**
 * The items that are new since the last poll. The first poll only records what exists, so that a returning user is not
 * notified of everything again.
 */
export function freshItems<T>(
  seen: ReadonlySet<string> | null,
  items: readonly T[],
  keyOf: (item: T) => string,
): { fresh: T[]; seen: Set<string> } {
  const fresh = seen ? items.filter(item => !seen.has(keyOf(item))) : []
  return { fresh, seen: new Set([...(seen ?? []), ...items.map(keyOf)]) }
}

interface Counted {
  id: string
  unread: number
}

/**
 * The conversations whose unread count has risen since the last poll. Reading lowers the count, so reaching the same
 * number again afterwards is news too.
 */
export const risenConversations = <T extends Counted>(
  before: ReadonlyMap<string, number> | null,
  now: readonly T[],
): T[] => (before ? now.filter(({ id, unread }) => unread > (before.get(id) ?? 0)) : [])
