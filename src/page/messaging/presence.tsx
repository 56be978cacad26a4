import type { ChatChannel, PresenceRecord } from '@velto/api-client'
import { MessagesSquare } from 'lucide-react'
import { useTranslate } from '../i18n'
import { Avatar, type AvatarProps, joinClasses } from '../kit'
import { CHANNEL_KIND_ICONS, isKnownChannelKind, presenceLabelKey, presenceTone } from './vocabulary'

const DOT_COLOUR = {
  success: 'bg-mark-success',
  danger: 'bg-mark-danger',
  warning: 'bg-mark-warning',
  neutral: 'bg-subtle',
  info: '',
}

export function PresenceDot({ status, className }: { status: string; className?: string }) {
  const t = useTranslate()
  const label = t(presenceLabelKey(status))
  const tone = presenceTone(status)
  return (
    <span
      role="img"
      title={label}
      aria-label={label}
      className={joinClasses('size-2 rounded-full ring-2 ring-surface-raised', tone && DOT_COLOUR[tone], className)}
    />
  )
}

export interface PresenceAvatarProps {
  name: string
  presence?: PresenceRecord | undefined
  size?: AvatarProps['size']
}

export function PresenceAvatar({ name, presence, size = 'md' }: PresenceAvatarProps) {
  return (
    <span className="inline-grid shrink-0">
      {/* The name always stands beside it, and a screen reader would say it twice. */}
      <span aria-hidden="true" className="col-1 row-1 flex">
        <Avatar name={name} size={size} />
      </span>
      {presence && <PresenceDot status={presence.status} className="col-1 row-1 place-self-end" />}
    </span>
  )
}

const TILE_SIZE = {
  sm: 'size-7 rounded-md [&>svg]:size-4',
  md: 'size-9 rounded-md [&>svg]:size-4.5',
  lg: 'size-12 rounded-xl [&>svg]:size-5.5 [&>svg]:stroke-[1.75]',
}

interface ChannelAvatarProps extends PresenceAvatarProps {
  kind: ChatChannel['kind']
  size: keyof typeof TILE_SIZE
}

/** A conversation's avatar: the colleague's for a direct chat, otherwise the icon of its kind. */
export function ChannelAvatar({ kind, size, ...peer }: ChannelAvatarProps) {
  if (kind === 'direct') return <PresenceAvatar {...peer} size={size} />
  const Icon = isKnownChannelKind(kind) ? CHANNEL_KIND_ICONS[kind] : MessagesSquare
  return (
    <span
      aria-hidden="true"
      className={joinClasses('inline-flex shrink-0 items-center justify-center bg-press text-muted', TILE_SIZE[size])}
    >
      <Icon />
    </span>
  )
}
