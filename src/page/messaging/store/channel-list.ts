import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { ChatChannel, ItemList } from '@velto/api-client'
import { useEffect } from 'react'
import { getClient } from '../../api'
import { useOptionalChat } from '.'

const CHANNEL_LIST_KEY = ['meetings', 'chat', 'channel-list'] as const

/** The user's conversations for badges and pop-ups, polled every 15 seconds even while the window is hidden. */
export const useChannelList = (enabled: boolean) =>
  useQuery({
    queryKey: CHANNEL_LIST_KEY,
    queryFn: () => getClient().meetings.chat.channels(),
    staleTime: 10_000,
    refetchInterval: 15_000,
    retry: false,
    enabled,
  }).data?.items

/** Copies the chat store's channels into the query cache, so that badges update without waiting for the next poll. */
export function useChatFeedsChannelList(): void {
  const queryClient = useQueryClient()
  const chat = useOptionalChat()
  const channels = chat?.listed ? chat.channels : undefined
  useEffect(() => {
    if (channels) queryClient.setQueryData<ItemList<ChatChannel>>(CHANNEL_LIST_KEY, { items: [...channels] })
  }, [channels, queryClient])
}
