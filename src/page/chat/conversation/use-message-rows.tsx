import type { ChatChannel, ChatMessage } from '@velto/api-client'
import { type ReactNode, useMemo } from 'react'
import { useCurrentUserId } from '../../session'
import { MessageRow, type MessageRowProps } from '../../messaging/messages'
import { useChat } from '../../messaging/store'

type RowActions = Pick<MessageRowProps, 'onQuote' | 'onOpenThread'>

const ignore = () => undefined

/** Renders message rows with their state from the chat store and the actions that the user may take. */
export function useMessageRows(
  { othersReadSeq }: ChatChannel,
  canWrite: boolean,
  { onQuote, onOpenThread }: RowActions = {},
): (message: ChatMessage) => ReactNode {
  const myId = useCurrentUserId()
  const { presence, mentionedMessageIds, react, edit, remove } = useChat()
  // Stable callbacks shared by all rows, or one new message would re-render every row.
  const actions = useMemo(
    () => ({
      onReact: (id: string, emoji: string, on: boolean) => void react(id, emoji, on).catch(ignore),
      onRemove: (id: string) => void remove(id).catch(ignore),
      onEdit: edit,
    }),
    [react, remove, edit],
  )
  return message => {
    const { id, seq, authorUserId } = message
    const isMine = myId !== null && authorUserId === myId
    return (
      <MessageRow
        message={message}
        presence={authorUserId ? presence.get(authorUserId) : undefined}
        isMine={isMine}
        mentionsMe={mentionedMessageIds.has(id)}
        canWrite={canWrite}
        readByAll={isMine && typeof othersReadSeq === 'number' ? seq <= othersReadSeq : undefined}
        onQuote={onQuote}
        onOpenThread={onOpenThread}
        {...actions}
      />
    )
  }
}
