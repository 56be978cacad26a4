import type { ChannelKind, ChatChannel } from '@velto/api-client'
import { searchFor } from '../../i18n'
import { CHANNEL_KIND_ORDER, isGroupChannelKind, isKnownChannelKind } from '../../messaging/vocabulary'

export type ChatFilter = 'all' | 'unread' | 'channels' | 'outside'

export interface ChannelSection {
  key: 'pinned' | ChannelKind
  channels: ChatChannel[]
}

/** Muted conversations never ask for attention. */
export const isMarkedUnread = ({ unread, muted }: ChatChannel): boolean => unread > 0 && !muted

const PASSES: Record<ChatFilter, (channel: ChatChannel) => boolean> = {
  all: () => true,
  unread: isMarkedUnread,
  channels: ({ kind }) => isGroupChannelKind(kind),
  outside: () => false,
}

/** An unknown kind is listed with the groups: its unread messages count, so it must be reachable. */
const sectionOf = (kind: ChannelKind): ChannelKind => (isKnownChannelKind(kind) ? kind : 'group')

/** The conversations that the person asked to see, in the list's sections. A section without any is left out. */
export function channelSections(channels: readonly ChatChannel[], filter: ChatFilter, query: string): ChannelSection[] {
  const isFound = searchFor(query)
  const shown = channels.filter(
    channel => PASSES[filter](channel) && isFound([channel.name, channel.topic, channel.lastMessage?.text].join(' ')),
  )
  const sections: ChannelSection[] = [
    { key: 'pinned', channels: shown.filter(({ pinned }) => pinned) },
    ...CHANNEL_KIND_ORDER.map(key => ({
      key,
      channels: shown.filter(({ pinned, kind }) => !pinned && sectionOf(kind) === key),
    })),
  ]
  return sections.filter(({ channels }) => channels.length > 0)
}
