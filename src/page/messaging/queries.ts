import { queryOptions } from '@tanstack/react-query'
import type { ChatChannel } from '@velto/api-client'
import { chatApi } from './chat-api'
import { takeChannels } from './store/channels'

interface ChannelAnswer {
  items: ChatChannel[]
}

function sharedChannels(held: ChannelAnswer | undefined, next: ChannelAnswer): ChannelAnswer {
  const items = takeChannels(held?.items ?? [], next.items)
  return held && items === held.items ? held : { items: [...items] }
}

/** The person's conversations for badges and pop-ups, polled whether or not the window is visible. */
export const channelListQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'channel-list'],
    queryFn: () => chatApi().channels(),
    staleTime: 10_000,
    refetchInterval: 15_000,
    retry: false,
    // By id: compared place by place, one conversation that rises would change all those above it.
    structuralSharing: (held, next) => sharedChannels(held as ChannelAnswer | undefined, next as ChannelAnswer),
  })

/** How colleagues see this person, for when no open chat streams it. */
export const ownPresenceQuery = (userId: string | null) =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'presence', userId],
    queryFn: async () => {
      const { presence } = await chatApi().stream(0, { full: true })
      return presence?.find(person => person.userId === userId) ?? null
    },
    refetchInterval: 120_000,
    retry: false,
  })
