import type { ExternalConversation } from '@velto/api-client'
import { Building2, PhoneIncoming } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { joinClasses, StatusBadge } from '../../kit'
import { CardTile } from '../../messaging/messages/card'
import { NotSentMark, useNotSent } from '../../messaging/not-sent'
import { PresenceAvatar } from '../../messaging/presence'
import { ListRow, Mark, UnreadBadge } from '../list/list-parts'
import { nameOf, outsideDraftKey } from './records'

interface RowProps {
  conversation: ExternalConversation
  isCurrent: boolean
  onSelect: () => void
}

/** A row of the chat screen's list. */
export function ListedConversation({ conversation, isCurrent, onSelect }: RowProps) {
  const t = useTranslate()
  const { id, status, call, unread } = conversation
  const name = nameOf(conversation.with)
  const notSent = useNotSent(outsideDraftKey(id))
  return (
    <ListRow isCurrent={isCurrent} onClick={onSelect}>
      <PresenceAvatar name={name.trim().split(/\s+/, 2).join(' ')} size="sm" />
      <span className="flex min-w-0 items-center gap-1 text-xs">
        <span className="flex min-w-0 flex-1 flex-col">
          <span
            className={joinClasses('flex items-center gap-1.25 text-base', unread > 0 ? 'font-bold' : 'font-medium')}
          >
            <bdi className="truncate">{name}</bdi>
            <Mark icon={Building2} label={t('meetings.externalChat.outsideBadge')} />
          </span>
          {status === 'declined' && (
            <span className="truncate text-muted">{t('meetings.externalChat.request.notAccepted')}</span>
          )}
          {call && !call.mine && (
            <span className="flex items-center gap-1 font-medium text-success-text">
              <PhoneIncoming aria-hidden="true" className="size-3 shrink-0" />
              <span className="truncate">{t('meetings.externalChat.call.incoming', { name })}</span>
            </span>
          )}
        </span>
        {notSent && <NotSentMark />}
        {unread > 0 && <UnreadBadge count={unread} />}
      </span>
    </ListRow>
  )
}

/** A row of the outside companies' screen. */
export function ManagedConversation({ conversation, isCurrent, onSelect }: RowProps) {
  const t = useTranslate()
  const { status, unread } = conversation
  return (
    <ListRow isCurrent={isCurrent} onClick={onSelect}>
      <CardTile icon={Building2} small />
      <span className="flex min-w-0 items-center gap-2">
        <bdi className="truncate font-medium">{nameOf(conversation.with)}</bdi>
        {status === 'declined' && (
          <StatusBadge status="neutral" label={t('meetings.externalChat.request.notAccepted')} />
        )}
        {unread > 0 && <UnreadBadge count={unread} />}
      </span>
    </ListRow>
  )
}
