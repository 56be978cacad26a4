import { type QueryClient, queryOptions } from '@tanstack/react-query'
import { getClient } from '../api'
import { readDetail, readNextMeeting, readRooms, readUpcoming } from './record-readers'

/** Follows every meeting write: each meetings query, chat and notes included, is read again. */
export const invalidateMeetings = (queryClient: QueryClient): Promise<void> =>
  queryClient.invalidateQueries({ queryKey: ['meetings'] })

export const meetingQuery = (meetingId: string) =>
  queryOptions({
    queryKey: ['meetings', 'detail', meetingId],
    queryFn: () => getClient().meetings.meetings.get(meetingId).then(readDetail),
    enabled: meetingId !== '',
    // Several people write on its page.
    meta: { mostAgeMs: 60_000 },
  })

/** With the rooms no longer in use, which past meetings still name. */
export const allRoomsQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'rooms', 'all'],
    queryFn: () => getClient().meetings.rooms.list({ includeInactive: '1' }).then(readRooms),
  })

/** Today's meetings that are on now or about to start. */
export const liveMeetingsQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'upcoming', 'live'],
    queryFn: () => getClient().meetings.meetings.upcoming({ days: 1, pageSize: 25, live: true }).then(readUpcoming),
    refetchInterval: 60_000,
    retry: false,
  })

export const liveBannerQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'upcoming', 'live-banner'],
    queryFn: () => getClient().meetings.meetings.upcoming({ days: 1, pageSize: 25 }).then(readUpcoming),
    refetchInterval: 60_000,
  })

export const nextMeetingQuery = (channelId: string) =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'next-meeting', channelId],
    queryFn: () => getClient().meetings.chat.nextMeeting(channelId).then(readNextMeeting),
    staleTime: 60_000,
    refetchInterval: 60_000,
  })
