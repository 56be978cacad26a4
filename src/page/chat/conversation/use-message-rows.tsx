import type { CallKind, ChatChannel, ChatMessage } from '@velto/api-client'
import { type ReactNode, useMemo } from 'react'
import { useCall } from '../../calls'
import { ignoreFailure } from '../../log'
import { draftKeyOf } from '../../messaging/drafts'
import { useFailureToast } from '../../messaging/failure-toast'
import { MessageRow, type MessageRowProps } from '../../messaging/messages'
import { useNamedChannel } from '../../messaging/named-channel'
import { useChat } from '../../messaging/store'
import { useCurrentUserId } from '../../session'

interface RowOptions extends Pick<MessageRowProps, 'onQuote' | 'onOpenThread'> {
  /** Set for the replies of a thread. */
  threadId?: string
}

/** Renders message rows with their state from the chat store and the actions that the user may take. */
export function useMessageRows(
  channel: ChatChannel,
  canWrite: boolean,
  { onQuote, onOpenThread, threadId }: RowOptions = {},
): (message: ChatMessage) => ReactNode {
  const { othersReadSeq } = channel
  const toldOnFailure = useFailureToast(draftKeyOf(channel.id, threadId), useNamedChannel(channel))
  const myId = useCurrentUserId()
  const { presence, mentionedMessageIds, react, edit, remove } = useChat()
  const { callChannel } = useCall()
  const callBack = (kind: CallKind) => callChannel(channel, kind)
  // Stable callbacks shared by all rows, or one new message would re-render every row.
  const actions = useMemo(
    () => ({
      onReact: (id: string, emoji: string, on: boolean) => void react(id, emoji, on).catch(ignoreFailure('reacting')),
      onRemove: (id: string) => toldOnFailure(remove(id), 'meetings.chat.removeFailed'),
      onEdit: (id: string, body: string) => toldOnFailure(edit(id, body), 'meetings.chat.details.prefsFailed'),
    }),
    [react, remove, edit, toldOnFailure],
  )
  return message => {
    const { id, seq, authorUserId } = message
    const isMine = myId !== null && authorUserId === myId
    return (
      <MessageRow
        message={message}
        presence={authorUserId ? presence.get(authorUserId) : undefined}
        isMine={isMine}
        byColleague
        mentionsMe={mentionedMessageIds.has(id)}
        canWrite={canWrite}
        readByAll={isMine && typeof othersReadSeq === 'number' ? seq <= othersReadSeq : undefined}
        onQuote={onQuote}
        onOpenThread={onOpenThread}
        // Only on the few rows that use it, so that the others stay memoised.
        onCallBack={canWrite && message.call ? callBack : undefined}
        {...actions}
      />
    )
  }
}
