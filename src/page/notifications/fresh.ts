/**
 * What wasn't there at the last look. The first look only learns what there is: a person who comes back is not told
 * of it all again.
 */
export function freshItems<T>(
  seen: ReadonlySet<string> | null,
  items: readonly T[],
  keyOf: (item: T) => string,
): { fresh: T[]; seen: ReadonlySet<string> } {
  const fresh = seen ? items.filter(item => !seen.has(keyOf(item))) : []
  return { fresh, seen: new Set([...(seen ?? []), ...items.map(keyOf)]) }
}

interface Counted {
  id: string
  unread: number
}

/**
 * The conversations whose number of unread messages has risen since the last look. Reading lets it fall, so the same
 * number means news again after that.
 */
export const risenConversations = <T extends Counted>(
  before: ReadonlyMap<string, number> | null,
  now: readonly T[],
): T[] => (before ? now.filter(({ id, unread }) => unread > (before.get(id) ?? 0)) : [])
