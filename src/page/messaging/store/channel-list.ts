import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { channelListQuery } from '../queries'
import { useOptionalChat } from './context'

export const useChannelList = (enabled: boolean) => useQuery({ ...channelListQuery(), enabled }).data?.items

/** Copies the chat store's channels into the query cache, so that badges update without waiting for the next poll. */
export function useChatFeedsChannelList(): void {
  const queryClient = useQueryClient()
  const chat = useOptionalChat()
  const channels = chat?.listed ? chat.channels : undefined
  useEffect(() => {
    if (channels) queryClient.setQueryData(channelListQuery().queryKey, { items: [...channels] })
  }, [channels, queryClient])
}
