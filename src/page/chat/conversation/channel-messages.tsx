import type { ChatChannel, ChatMessage } from '@velto/api-client'
import { MessageCircle } from 'lucide-react'
import { useCallback, useEffect, useState } from 'react'
import { useCall } from '../../calls'
import { useTranslate } from '../../i18n'
import { Button, EmptyState, Notice } from '../../kit'
import { ignoreFailure } from '../../log'
import { useChat, useChatActions, useChatSubscribe, useMessagesIn } from '../../messaging/store'
import { useCurrentUserId } from '../../session'
import { EarlierMessages } from './earlier-messages'
import { LoadingMessages } from './loading-messages'
import { MessageList } from './message-list'
import { useMessageRows } from './use-message-rows'
import { useSeesNewest } from './use-sees-newest'

interface ChannelMessagesProps {
  channel: ChatChannel
  name: string
  opened: object
  canWrite: boolean
  hidden: boolean
  onOpenThread: (message: ChatMessage) => void
  onQuote: (message: ChatMessage) => void
}

export function ChannelMessages({
  channel,
  name,
  opened,
  canWrite,
  hidden,
  onOpenThread,
  onQuote,
}: ChannelMessagesProps) {
  const t = useTranslate()
  const { loadingHistory, newestLoaded, hasMoreHistory, loadHistory } = useChat()
  const messages = useMessagesIn(channel.id)
  const row = useMessageRows(channel, canWrite, { onOpenThread, onQuote })
  const hasMore = hasMoreHistory(channel.id)
  const [history, setHistory] = useState<'loading' | 'loaded' | 'failed'>(hasMore ? 'loading' : 'loaded')

  const load = useCallback(
    () =>
      loadHistory(channel.id).then(
        () => setHistory('loaded'),
        () => setHistory('failed'),
      ),
    [channel.id, loadHistory],
  )

  useEffect(() => {
    if (hasMoreHistory(channel.id)) void load()
  }, [channel.id, hasMoreHistory, load])

  function retry() {
    setHistory('loading')
    void load()
  }

  const newestSeq = newestLoaded(channel.id)
  const onSeesEnd = useReadMark(channel.id, newestSeq, !hidden)

  return (
    <MessageList
      label={name}
      opened={opened}
      messages={messages}
      myId={useCurrentUserId()}
      hidden={hidden}
      row={row}
      onSeesEnd={onSeesEnd}
      head={
        history === 'failed' ? (
          <Notice variant="danger" title={t('states.errorTitle')} className="mt-3">
            <p>{t('meetings.chat.historyFailed')}</p>
            <Button variant="secondary" size="sm" onClick={retry} className="mt-2">
              {t('states.errorRetry')}
            </Button>
          </Notice>
        ) : (
          messages.length > 0 && (
            <EarlierMessages hasMore={hasMore} loading={loadingHistory} load={() => loadHistory(channel.id)} />
          )
        )
      }
      empty={
        history === 'loading' ? (
          <LoadingMessages />
        ) : (
          history === 'loaded' && (
            <EmptyState
              icon={<MessageCircle />}
              title={t('meetings.chat.noMessages.title')}
              description={t('meetings.chat.noMessages.description')}
              className="my-auto"
            />
          )
        )
      }
    />
  )
}

/** Marks the conversation read while the window is visible, no call covers it and the list is scrolled to its end. */
function useReadMark(channelId: string, newestSeq: number, shown: boolean): (seesEnd: boolean) => void {
  const { markRead, newestLoaded } = useChatActions()
  const subscribe = useChatSubscribe()
  const { covering } = useCall()
  const [isSeen, onSeesEnd] = useSeesNewest(shown && !covering)
  useEffect(() => {
    if (!isSeen) return
    const mark = (seq: number) => void markRead(channelId, seq).catch(ignoreFailure('marking as read'))
    mark(newestSeq)
    // Marked on arrival, or the whole window would render twice: with an unread count, and without it again.
    return subscribe(() => {
      const seq = newestLoaded(channelId)
      if (seq > newestSeq) mark(seq)
    })
  }, [isSeen, channelId, newestSeq, markRead, newestLoaded, subscribe])
  return onSeesEnd
}
