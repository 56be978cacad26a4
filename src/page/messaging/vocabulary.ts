import type { ChannelKind, PresenceStatus } from '@velto/api-client'
import { lookUp } from '@velto/core'
import { type LucideIcon, Hash, MessageCircle, Users, Video } from 'lucide-react'
import type { Status } from '../kit'

/** In the order of the list's sections. */
export const CHANNEL_KIND_ORDER = ['channel', 'group', 'direct', 'meeting'] as const satisfies ChannelKind[]

export const channelKindLabelKey = (kind: string) => `meetings.channelKind.${kind}`
/** The same kinds as headings of the list, in the plural. */
export const channelSectionLabelKey = (kind: string) => `meetings.chat.list.section.${kind}`

export const presenceTone = lookUp<Status>({
  available: 'success',
  busy: 'danger',
  do_not_disturb: 'danger',
  in_call: 'danger',
  in_meeting: 'danger',
  away: 'warning',
  offline: 'neutral',
} satisfies Record<PresenceStatus, Status>)

/** A newer server may have more statuses. */
export const presenceLabelKey = (status: string) =>
  presenceTone(status) ? `meetings.presence.${status}` : 'meetings.presence.unknown'

export const CHANNEL_KIND_ICONS: Record<ChannelKind, LucideIcon> = {
  channel: Hash,
  group: Users,
  direct: MessageCircle,
  meeting: Video,
}

/** A newer server may have more kinds. */
export const isKnownChannelKind = (kind: string): boolean => Object.hasOwn(CHANNEL_KIND_ICONS, kind)

/** The kinds whose members can be seen and changed. */
export const isGroupChannelKind = (kind: string): boolean => kind === 'channel' || kind === 'group'
