import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../api'
import { readActiveCall } from './record-readers'

export const activeCallQuery = (channelId: string) =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'call', channelId],
    queryFn: () => getClient().meetings.chat.activeCall(channelId).then(readActiveCall),
    refetchInterval: 3000,
    retry: false,
    staleTime: 0,
    // An answer from before the person's own call would offer a call that is over.
    gcTime: 0,
  })
