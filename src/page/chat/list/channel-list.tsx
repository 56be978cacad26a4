import type { ChatChannel } from '@velto/api-client'
import { useTranslate } from '../../i18n'
import { EmptyState, LongList } from '../../kit'
import { CHANNEL_KIND_ICONS, channelSectionLabelKey } from '../../messaging/vocabulary'
import { ChannelRow } from './channel-row'
import { channelSections, type ChatFilter } from './channel-sections'
import { ListSection, useCalendarToday } from './list-parts'
import { useShowsRows } from './row-count'

interface ChannelListProps {
  channels: readonly ChatChannel[]
  selectedId: string | null
  /** Should be stable: all rows re-render when it changes. */
  onSelect: (channel: ChatChannel) => void
  query?: string
  filter?: ChatFilter
}

export function ChannelList({ channels, selectedId, onSelect, query = '', filter = 'all' }: ChannelListProps) {
  const t = useTranslate()
  const today = useCalendarToday()
  const sections = channelSections(channels, filter, query)
  useShowsRows(sections.flatMap(section => section.channels).length)
  if (channels.length === 0) {
    const Icon = CHANNEL_KIND_ICONS.direct
    return (
      <EmptyState
        icon={<Icon />}
        title={t('meetings.chat.empty.title')}
        description={t('meetings.chat.empty.description')}
      />
    )
  }
  const isSearching = query.trim() !== ''
  return sections.map(section => {
    const label = t(section.key === 'pinned' ? 'meetings.chat.list.pinned' : channelSectionLabelKey(section.key))
    return (
      // Keyed by the search too, so that the full list comes back with its first rows only.
      <ListSection key={`${section.key} ${isSearching}`} label={label}>
        <LongList records={section.channels} getId={({ id }) => id} rowHeight={48} keptId={selectedId}>
          {channel => (
            <ChannelRow channel={channel} isCurrent={channel.id === selectedId} today={today} onSelect={onSelect} />
          )}
        </LongList>
      </ListSection>
    )
  })
}
