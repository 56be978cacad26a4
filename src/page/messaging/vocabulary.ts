import type { ChannelKind, ChatChannel, PresenceStatus } from '@velto/api-client'
import { type LucideIcon, Hash, MessageCircle, Users, Video } from 'lucide-react'

/** The words that the chat and the meetings screens share: value lists, message keys, tones and icons. */

export const ATTENDEE_RESPONSES = ['needs_action', 'accepted', 'declined', 'tentative'] as const
export const JOIN_PROVIDERS = ['none', 'velto', 'teams', 'meet', 'custom'] as const
export const RECURRENCE_FREQUENCIES = ['daily', 'weekly', 'monthly_day_of_month', 'monthly_day_of_week'] as const
/** In the order of the list's sections. */
export const CHANNEL_KIND_ORDER = ['channel', 'group', 'direct', 'meeting'] as const satisfies ChannelKind[]

export const responseLabelKey = (response: string) => `meetings.response.${response}`
export const meetingStatusLabelKey = (status: string) => `meetings.status.${status}`
export const roleLabelKey = (role: string) => `meetings.role.${role}`
export const presenceLabelKey = (status: string) => `meetings.presence.${status}`
export const channelKindLabelKey = (kind: string) => `meetings.channelKind.${kind}`
/** The same kinds as headings of the list, in the plural. */
export const channelSectionLabelKey = (kind: string) => `meetings.chat.list.section.${kind}`
export const recurrenceLabelKey = (frequency: string) => `meetings.recurrence.frequency.${frequency}`
export const joinProviderLabelKey = (provider: string) => `meetings.join.provider.${provider}`
export const availabilityReasonLabelKey = (reason: string) => `meetings.availability.reason.${reason}`

type Tone = 'info' | 'success' | 'warning' | 'danger' | 'neutral'

/** A table read with a value that the server chose: one that it doesn't hold gives nothing. */
const lookUp =
  <T>(table: Record<string, T>) =>
  (value: string): T | undefined =>
    Object.hasOwn(table, value) ? table[value] : undefined

export const meetingStatusTone = lookUp<Tone>({ scheduled: 'info', held: 'success', cancelled: 'neutral' })

export const responseTone = lookUp<Tone>({
  accepted: 'success',
  declined: 'danger',
  tentative: 'info',
  needs_action: 'warning',
})

export const presenceTone = lookUp<Tone>({
  available: 'success',
  busy: 'danger',
  do_not_disturb: 'danger',
  in_call: 'danger',
  in_meeting: 'danger',
  away: 'warning',
  offline: 'neutral',
} satisfies Record<PresenceStatus, Tone>)

export const CHANNEL_KIND_ICONS: Record<ChannelKind, LucideIcon> = {
  channel: Hash,
  group: Users,
  direct: MessageCircle,
  meeting: Video,
}

/** The kinds whose members can be seen and changed. */
export const isGroupChannelKind = (kind: string): boolean => kind === 'channel' || kind === 'group'

/** Who is in a group or a direct chat is plain to see: only channels say that not everybody can find them. */
export const isPrivateChannel = ({ kind, visibility }: Pick<ChatChannel, 'kind' | 'visibility'>): boolean =>
  kind === 'channel' && visibility === 'private'
