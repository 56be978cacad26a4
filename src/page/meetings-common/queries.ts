import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../api'

/** Today's meetings that are on now or about to start. */
export const liveMeetingsQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'upcoming', 'live'],
    queryFn: () => getClient().meetings.meetings.upcoming({ days: 1, pageSize: 25, live: true }),
    refetchInterval: 60_000,
    retry: false,
  })

export const nextMeetingQuery = (channelId: string) =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'next-meeting', channelId],
    queryFn: () => getClient().meetings.chat.nextMeeting(channelId),
    staleTime: 60_000,
    refetchInterval: 60_000,
  })
