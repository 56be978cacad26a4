import type { ExternalConversation, RingingCall } from '@velto/api-client'
import { chatRoute } from '../routes/links'

/** An outside call reports only that it is running, so ringing stops after this long. */
const OUTSIDE_CALL_RING_MS = 120_000

/** One call may ring again; each ringing is answered or declined by itself. */
export const ringKey = ({ id, rungAt }: RingingCall): string => (rungAt ? `${id}@${rungAt}` : id)

export const callChatRoute = ({ channelId, outsideId }: RingingCall): string =>
  outsideId ? chatRoute('outside', outsideId) : chatRoute('channel', channelId)

/** Since when each outside conversation has had a call that its other side started. */
export const outsideCallsSince = (
  before: ReadonlyMap<string, number>,
  conversations: readonly ExternalConversation[],
  now: number,
): ReadonlyMap<string, number> =>
  new Map(conversations.filter(({ call }) => call && !call.mine).map(({ id }) => [id, before.get(id) ?? now]))

/** The outside calls that ring and that the server's list of ringing calls doesn't name. */
export function outsideLiveCalls(
  conversations: readonly ExternalConversation[],
  ringing: readonly RingingCall[],
  since: ReadonlyMap<string, number>,
  now: number,
): RingingCall[] {
  return conversations.flatMap(({ id, status, call, with: person }) => {
    const firstSeen = since.get(id)
    const rings =
      call &&
      firstSeen !== undefined &&
      now - firstSeen < OUTSIDE_CALL_RING_MS &&
      (status === 'accepted' || status === 'active') &&
      !ringing.some(({ outsideId }) => outsideId === id)
    if (!rings) return []
    return {
      id: `outside-live:${id}:${firstSeen}`,
      channelId: '',
      outsideId: id,
      kind: call.kind,
      startedAt: new Date(firstSeen).toISOString(),
      callerName: person.name || person.email || '',
      rungAt: null,
    }
  })
}

/** The calls that have never rung, and the keys of the rings whose call is gone. */
export function diffRinging(started: ReadonlySet<string>, running: Iterable<string>, calls: readonly RingingCall[]) {
  const listed = new Map(calls.map(call => [ringKey(call), call]))
  return {
    toStart: [...listed.values()].filter(call => !started.has(ringKey(call))),
    toStop: [...running].filter(key => !listed.has(key)),
  }
}
