import type { ChatChannel } from '@velto/api-client'
import { BellOff, Lock } from 'lucide-react'
import { memo } from 'react'
import { useTranslate } from '../../i18n'
import { joinClasses } from '../../kit'
import { NotSentMark, useNotSent } from '../../messaging/not-sent'
import { ChannelAvatar } from '../../messaging/presence'
import { isMarkedUnread } from './channel-sections'
import { ListRow, Mark, RowTime, UnreadBadge } from './list-parts'
import { previewLine } from './preview-line'

interface ChannelRowProps {
  channel: ChatChannel
  isCurrent: boolean
  /** From `useCalendarToday`; re-renders the memoised row when the date changes. */
  today: string
  onSelect: (channel: ChatChannel) => void
}

/** Aligns text like its parent, while truncation still follows the text's own direction. */
const OWN_DIRECTION = '[text-align:-webkit-match-parent]'

export const ChannelRow = memo(function ChannelRow({ channel, isCurrent, today, onSelect }: ChannelRowProps) {
  const t = useTranslate()
  const { kind, name, visibility, muted, unread, lastMessageAt } = channel
  const shownName = name || t('meetings.chat.unnamedChannel')
  const isUnread = isMarkedUnread(channel)
  // Every group and direct chat is private: here only channels say so.
  const isPrivate = kind === 'channel' && visibility === 'private'
  const notSent = useNotSent(channel.id)
  const { lead, text } = previewLine(channel, t)
  return (
    <ListRow isCurrent={isCurrent} onClick={() => onSelect(channel)}>
      <span aria-hidden="true" className="contents">
        <ChannelAvatar kind={kind} name={shownName} size="sm" />
      </span>
      <span className="flex min-w-0 flex-col">
        <span className="flex items-center gap-2.5 leading-4.5">
          <span
            className={joinClasses('flex min-w-0 flex-1 items-center gap-1.25', isUnread ? 'font-bold' : 'font-medium')}
          >
            <span dir="auto" className="truncate">
              {shownName}
            </span>
            {isPrivate && <Mark icon={Lock} label={t('meetings.chat.privateChannel')} />}
            {muted && <Mark icon={BellOff} label={t('meetings.chat.muted')} />}
          </span>
          {lastMessageAt && <RowTime at={lastMessageAt} today={today} />}
        </span>
        {(text || isUnread || notSent) && (
          <span className={joinClasses('flex items-center gap-1 text-xs', !isUnread && 'text-muted')}>
            {lead && <span className="max-w-1/2 shrink-0 truncate">{lead}</span>}
            <span dir="auto" className={joinClasses('flex-1 truncate', OWN_DIRECTION)}>
              {text}
            </span>
            {notSent && <NotSentMark />}
            {isUnread && <UnreadBadge count={unread} />}
          </span>
        )}
      </span>
    </ListRow>
  )
})
