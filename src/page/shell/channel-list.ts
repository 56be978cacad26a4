import { useQuery } from '@tanstack/react-query'
import { getClient } from '../api'

/** One list for the badges and the pop-ups; whoever learns of a newer one puts it here. */
export const CHANNEL_LIST_KEY = ['meetings', 'chat', 'channel-list'] as const

/** The person's conversations, read again every 15 seconds whether or not anyone looks. */
export const useChannelList = (enabled: boolean) =>
  useQuery({
    queryKey: CHANNEL_LIST_KEY,
    queryFn: () => getClient().meetings.chat.channels(),
    staleTime: 10_000,
    refetchInterval: 15_000,
    retry: false,
    enabled,
  }).data?.items
