import type { PresenceRecord } from '@velto/api-client'
import { useTranslate } from '../i18n'
import { Avatar, type AvatarProps, joinClasses } from '../kit'
import { presenceLabelKey, presenceTone } from './vocabulary'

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
    <span className="relative inline-flex shrink-0">
      <Avatar name={name} size={size} />
      {presence && <PresenceDot status={presence.status} className="absolute end-0 bottom-0" />}
    </span>
  )
}
