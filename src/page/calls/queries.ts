import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../api'
import { callsAreLeft } from './engine/farewells'
import { readActiveCall } from './record-readers'

export const activeCallQuery = (channelId: string) =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'call', channelId],
    async queryFn() {
      await callsAreLeft()
      return readActiveCall(await getClient().meetings.chat.activeCall(channelId))
    },
    refetchInterval: 3000,
    retry: false,
    staleTime: 0,
    // An answer from before the person's own call would offer a call that is over.
    gcTime: 0,
  })
