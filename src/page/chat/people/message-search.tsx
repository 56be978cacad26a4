import { useQuery } from '@tanstack/react-query'
import type { ChatChannel, ChatMessage } from '@velto/api-client'
import { useEffect, useState } from 'react'
import { useTranslate } from '../../i18n'
import { APP_ACCENT_CLASSES, joinClasses } from '../../kit'
import { messageLine } from '../../messaging/message-line'
import { ListSection, RowTime, useCalendarToday } from '../list/list-parts'
import { useRowCount, useShowsRows } from '../list/row-count'
import { messageSearchQuery } from '../queries'

const MIN_SEARCH_CHARS = 2
const SETTLE_MS = 300

interface MessageSearchProps {
  query: string
  channels: readonly ChatChannel[]
  onOpen: (channel: ChatChannel) => void
}

/** Messages that match the query, from every conversation. */
export function MessageSearch({ query, channels, onOpen }: MessageSearchProps) {
  const t = useTranslate()
  const today = useCalendarToday()
  const text = useDebounced(query.trim())
  const isSearching = text.length >= MIN_SEARCH_CHARS
  const { data, isError } = useQuery({ ...messageSearchQuery(text), enabled: isSearching })
  const hits = isSearching && data ? data.items : []
  useShowsRows(hits.length)
  const areAllEmpty = useRowCount() === 0 && data?.items.length === 0
  // The column says it once for all its lists.
  if (!isSearching || (areAllEmpty && !isError)) return null
  const note = isError
    ? 'meetings.chat.search.failed'
    : !data
      ? 'states.loading'
      : data.items.length === 0 && 'meetings.chat.search.none'
  return (
    <ListSection label={t('meetings.chat.search.title')}>
      {note && (
        <p role={isError ? 'alert' : 'status'} className="px-2.5 py-1 text-sm text-muted">
          {t(note)}
        </p>
      )}
      {hits.map(message => (
        <Hit
          key={message.id}
          message={message}
          today={today}
          channel={channels.find(({ id }) => id === message.channelId)}
          onOpen={onOpen}
        />
      ))}
    </ListSection>
  )
}

interface HitProps {
  message: ChatMessage
  today: string
  channel: ChatChannel | undefined
  onOpen: (channel: ChatChannel) => void
}

function Hit({ message, today, channel, onOpen }: HitProps) {
  const t = useTranslate()
  const { authorName, createdAt } = message
  return (
    <button
      type="button"
      disabled={!channel}
      onClick={() => channel && onOpen(channel)}
      className={joinClasses(
        'w-full rounded-lg px-2.5 py-1.75 text-start not-disabled:hover:bg-hover not-disabled:active:bg-press disabled:opacity-50',
        APP_ACCENT_CLASSES.focus,
      )}
    >
      <span className="flex items-baseline gap-2">
        <span className="min-w-0 flex-1 truncate text-sm font-medium">
          <bdi>{authorName || t('meetings.chat.unknownAuthor')}</bdi>
          {channel && (
            <span className="font-normal text-muted">
              {' · '}
              <bdi>{channel.name || t('meetings.chat.unnamedChannel')}</bdi>
            </span>
          )}
        </span>
        {createdAt && <RowTime at={createdAt} today={today} />}
      </span>
      {/* As wide as its text: an ellipsis is lost where lines end at the edge that they are aligned to. */}
      <span dir="auto" className="line-clamp-2 w-fit text-xs wrap-anywhere text-muted">
        {messageLine(message, t)}
      </span>
    </button>
  )
}

/** Follows the text once it has stayed the same for a moment. */
function useDebounced(text: string): string {
  const [settled, setSettled] = useState(text)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(text), SETTLE_MS)
    return () => clearTimeout(timer)
  }, [text])
  return settled
}
