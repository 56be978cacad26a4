import type { CallKind, ChatMessage, ExternalConversation } from '@velto/api-client'
import { type ReactNode, useCallback, useEffect, useMemo, useRef } from 'react'
import { useTranslate } from '../../i18n'
import { ignoreFailure } from '../../log'
import { externalApi } from '../../messaging/chat-api'
import { MessageRow } from '../../messaging/messages'
import { untilAnswered } from '../../messaging/until-answered'
import { MessageList } from '../conversation/message-list'
import { useSeesNewest } from '../conversation/use-sees-newest'
import { CallLine } from './call-line'
import { fetchExternalAttachment, useExternalHistory } from './queries'
import { ME, nameOf, toExternalChatMessage, UNLISTED } from './records'
import { markExternalRead, thenRefresh } from './writes'

interface ExternalMessagesProps {
  conversation: ExternalConversation
  opened?: object
  canWrite: boolean
  /** Something lies over the list, so nothing in it is being read. */
  covered?: boolean
  /** For the narrow panel of a call: no days, and no times on call lines. */
  brief?: boolean
  empty?: ReactNode
  onCallBack?: ((kind: CallKind) => void) | undefined
}

export function ExternalMessages(props: ExternalMessagesProps) {
  const { conversation, opened, canWrite, covered = false, brief = false, empty, onCallBack } = props
  const { id, theirReadSeq } = conversation
  const t = useTranslate()
  const name = nameOf(conversation.with)
  const entries = useExternalHistory(id).data
  const messages = useMemo(
    () => (entries ?? []).map(entry => toExternalChatMessage(entry, id, name, t('meetings.externalChat.you'))),
    [entries, id, name, t],
  )
  const newestSeq = messages.findLast(({ seq }) => seq !== UNLISTED)?.seq ?? 0
  const onSeesEnd = useReadMark(id, newestSeq, !covered)
  const onReact = useCallback(
    (messageId: string, emoji: string, on: boolean) =>
      void thenRefresh(externalApi().react(id, messageId, emoji, on)).catch(ignoreFailure('reacting')),
    [id],
  )

  function row(message: ChatMessage) {
    if (message.kind === 'call') return <CallLine message={message} name={name} brief={brief} onCallBack={onCallBack} />
    return (
      <MessageRow
        message={message}
        isMine={message.authorUserId === ME}
        mentionsMe={false}
        canWrite={canWrite && message.seq !== UNLISTED}
        readByAll={typeof theirReadSeq === 'number' ? message.seq <= theirReadSeq : undefined}
        fetchBytes={fetchExternalAttachment}
        onReact={onReact}
      />
    )
  }

  return (
    <MessageList
      label={name}
      opened={opened}
      messages={messages}
      myId={ME}
      row={row}
      empty={empty}
      withoutDays={brief}
      onSeesEnd={onSeesEnd}
    />
  )
}

function useReadMark(conversationId: string, newestSeq: number, shown: boolean): (seesEnd: boolean) => void {
  const [isSeen, onSeesEnd] = useSeesNewest(shown)
  const marked = useRef(0)
  useEffect(() => {
    if (!isSeen || newestSeq <= marked.current) return
    let isNewest = true
    untilAnswered(
      () => markExternalRead(conversationId, newestSeq),
      () => isNewest,
    ).then(() => (marked.current = Math.max(marked.current, newestSeq)), ignoreFailure('marking as read'))
    return () => void (isNewest = false)
  }, [isSeen, conversationId, newestSeq])
  return onSeesEnd
}
