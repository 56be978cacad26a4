import type { ChatStreamBatch } from '@velto/api-client'
import { type Office, POLL_MS } from './office'
import { channelsOf, messageFor, presenceOf } from './records'

const POLL_AFTER_MS = 50

/** The long poll: waits until there is news for the person, or for `POLL_MS`. */
export async function newsFor(
  office: Office,
  userId: string,
  cursor: string,
  full: boolean,
  signal: AbortSignal,
): Promise<ChatStreamBatch> {
  office.see(userId)
  const [id, count] = cursor.split('.')
  const known = id === office.id ? Number(count) : undefined
  const until = performance.now() + POLL_MS
  if (known !== undefined && !full) {
    while (!signal.aborted && performance.now() < until && !hasNews(office, userId, known)) {
      await office.nextChange(until - performance.now(), signal)
    }
  }
  office.see(userId)
  return batchFor(office, userId, known ?? office.changes, full)
}

function hasNews(office: Office, userId: string, since: number): boolean {
  if (office.listChangedSince(userId, since)) return true
  if ([...office.presence.values()].some(({ change }) => change > since)) return true
  return office.messagesFor(userId).some(({ change }) => change > since)
}

function batchFor(office: Office, userId: string, since: number, full: boolean): ChatStreamBatch {
  const messages = office
    .messagesFor(userId)
    .filter(({ change }) => change > since)
    .sort((a, b) => a.change - b.change)
  const listChanged = messages.length > 0 || office.listChangedSince(userId, since)
  const presence = [...office.presence].filter(([, { change }]) => full || change > since)
  return {
    cursor: `${office.id}.${office.changes}`,
    pollAfterMs: POLL_AFTER_MS,
    ...((full || listChanged) && { channels: channelsOf(office, userId) }),
    ...(presence.length > 0 && { presence: presence.map(([id]) => presenceOf(office, id)) }),
    messages: messages.map(entry => messageFor(office, entry, userId)),
  }
}
