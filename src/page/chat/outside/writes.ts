import type { ExternalMessage, ReportReason } from '@velto/api-client'
import { queryClient } from '../../api/query-client'
import { externalApi } from '../../messaging/chat-api'
import { sendFileOnce, sendOnce } from '../../messaging/send-once'
import { useWrite } from '../../writes/use-write'
import { conversationsQuery, historyQuery, readHistory, refreshExternalChat, settingsQuery } from './queries'
import { UNLISTED } from './records'

const ANSWER_FAILED = 'meetings.externalChat.invitation.failed'

/** Settles with the write. A message that went out must not count as pending while the lists load. */
export async function thenRefresh(write: Promise<unknown>): Promise<void> {
  await write
  void refreshExternalChat()
}

/** Finds the message that the user is about to send: once it was taken, a list holds one more such message than now. */
function lookFor(conversationId: string, isSuch: (held: ExternalMessage) => boolean) {
  const { queryKey } = historyQuery(conversationId)
  const before = queryClient.getQueryData(queryKey)
  const countIn = (list: readonly ExternalMessage[] = []) => list.filter(held => held.mine && isSuch(held)).length
  const isIn = (list: readonly ExternalMessage[]) => countIn(list) > countIn(before)
  const look = async (signal: AbortSignal) => {
    const list = await readHistory(conversationId, signal)
    // The next message may have the same words, and counts from here.
    queryClient.setQueryData(queryKey, list)
    return isIn(list) || undefined
  }
  return { isIn, look: before && look }
}

/** Settles once the conversation lists the file or recording, which counts as on its way until then. */
export async function sendFileToOutsider(conversationId: string, file: Blob, upload: () => Promise<unknown>) {
  const { look } = lookFor(conversationId, ({ attachment }) => attachment?.sizeBytes === file.size)
  await sendFileOnce(file, upload, look)
  await refreshExternalChat()
}

/** The server's answer to a message holds no record of it, so this one stands in the history until the next list. */
export async function postToOutsider(conversationId: string, body: string): Promise<void> {
  const { isIn, look } = lookFor(conversationId, held => held.body === body)
  await sendOnce<unknown>(signal => externalApi().post(conversationId, body, signal), look)
  const sent: ExternalMessage = {
    id: `sent ${performance.now()}`,
    seq: UNLISTED,
    mine: true,
    kind: 'text',
    body,
    deleted: false,
    createdAt: new Date().toISOString(),
  }
  queryClient.setQueryData(historyQuery(conversationId).queryKey, (held = []) => (isIn(held) ? held : [...held, sent]))
  // This also drops a list that was asked for before the message went out.
  void refreshExternalChat()
}

export const useUpdateExternalChatSettings = () =>
  useWrite('meetings.externalChat.admin.saveFailed', async (enabled: boolean) => {
    queryClient.setQueryData(settingsQuery().queryKey, await externalApi().updateSettings(enabled))
    void refreshExternalChat()
  })

// The next four stay busy until the lists are new, because until then their buttons are still there to press.

export const useAnswerExternalRequest = () =>
  useWrite(ANSWER_FAILED, ({ id, accept }: { id: string; accept: boolean }) =>
    externalApi()[accept ? 'accept' : 'decline'](id).then(refreshExternalChat),
  )

export const useBlockExternalSender = () =>
  useWrite(ANSWER_FAILED, (requestId: string) => externalApi().block(requestId).then(refreshExternalChat))

export const useUnblockExternalSender = () =>
  useWrite('meetings.externalChat.sendFailed', (blockId: string) =>
    externalApi().unblock(blockId).then(refreshExternalChat),
  )

export const useEndExternalConversation = () =>
  useWrite('meetings.externalChat.admin.endFailed', (id: string) => externalApi().revoke(id).then(refreshExternalChat))

export const useReportExternalRequest = () =>
  useWrite(ANSWER_FAILED, ({ id, reason }: { id: string; reason: ReportReason }) => externalApi().report(id, reason))

/** Also clears the row's count, which the list's poll would do only seconds later. */
export async function markExternalRead(conversationId: string, seq: number): Promise<void> {
  await externalApi().markRead(conversationId, seq)
  queryClient.setQueryData(conversationsQuery().queryKey, list =>
    list?.some(({ id, unread }) => id === conversationId && unread > 0)
      ? list.map(held => (held.id === conversationId ? { ...held, unread: 0 } : held))
      : undefined,
  )
}
