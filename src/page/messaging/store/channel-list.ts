import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { channelListQuery } from '../queries'
import { useOptionalChat } from './context'

export const useChannelList = (enabled: boolean) => useQuery({ ...channelListQuery(), enabled }).data?.items

/** An open chat hears of everything at once: what was read there must not stay on the badges until the next look. */
export function useChatFeedsChannelList(): void {
  const queryClient = useQueryClient()
  const chat = useOptionalChat()
  const channels = chat?.listed ? chat.channels : undefined
  useEffect(() => {
    if (channels) queryClient.setQueryData(channelListQuery().queryKey, { items: [...channels] })
  }, [channels, queryClient])
}
