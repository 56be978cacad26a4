import type { ChannelMember } from '@velto/api-client'
import { useTranslate } from '../../i18n'
import { Avatar, Badge, Button, StatusBadge } from '../../kit'
import { workplaceLine } from '../../messaging/presence-lines'
import { useChat } from '../../messaging/store'

interface MemberRowProps {
  member: ChannelMember
  onRemove: (() => void) | undefined
  disabled: boolean
}

export function MemberRow({ member, onRemove, disabled }: MemberRowProps) {
  const t = useTranslate()
  const { presence } = useChat()
  const { userId, name, role, seesFullHistory, addedByName } = member
  const notes = [
    workplaceLine(presence.get(userId), t),
    addedByName && t('meetings.chat.members.addedBy', { name: addedByName }),
  ].filter(Boolean)
  return (
    <div className="flex items-center gap-2.5 py-2.5">
      {name && <Avatar name={name} size="sm" />}
      <div className="min-w-0 flex-1">
        <p className="truncate font-medium">
          <bdi>{name || '—'}</bdi>
        </p>
        {notes.map(note => (
          <p key={note} className="truncate text-xs text-muted">
            {note}
          </p>
        ))}
      </div>
      {role === 'owner' && <Badge variant="accent">{t('meetings.chat.members.owner')}</Badge>}
      {seesFullHistory ? (
        <Badge>{t('meetings.chat.members.seesAll')}</Badge>
      ) : (
        <StatusBadge status="warning" label={t('meetings.chat.members.seesFromJoining')} />
      )}
      {onRemove && (
        <Button variant="ghost" size="sm" disabled={disabled} onClick={onRemove}>
          {t('meetings.chat.members.remove')}
        </Button>
      )}
    </div>
  )
}
