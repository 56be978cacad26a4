import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { ChatChannel, ItemList } from '@velto/api-client'
import { useEffect } from 'react'
import { getClient } from '../../api'
import { useOptionalChat } from '.'

const CHANNEL_LIST_KEY = ['meetings', 'chat', 'channel-list'] as const

/** The person's conversations for badges and pop-ups, read every 15 seconds whether or not anyone looks. */
export const useChannelList = (enabled: boolean) =>
  useQuery({
    queryKey: CHANNEL_LIST_KEY,
    queryFn: () => getClient().meetings.chat.channels(),
    staleTime: 10_000,
    refetchInterval: 15_000,
    retry: false,
    enabled,
  }).data?.items

/** An open chat hears of everything at once: what was read there must not stay on the badges until the next look. */
export function useChatFeedsChannelList(): void {
  const queryClient = useQueryClient()
  const chat = useOptionalChat()
  const channels = chat?.listed ? chat.channels : undefined
  useEffect(() => {
    if (channels) queryClient.setQueryData<ItemList<ChatChannel>>(CHANNEL_LIST_KEY, { items: [...channels] })
  }, [channels, queryClient])
}
