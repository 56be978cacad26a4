import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { PresenceRecord } from '@velto/api-client'
import { useEffect, useState } from 'react'
import { getClient } from '../api'
import { useOptionalChat } from '../messaging/store'
import { useChannelList, useChatFeedsChannelList } from '../messaging/store/channel-list'
import { useIsLooking } from '../desktop/visibility'
import { countLiveMeetings } from './rail-items'
import { reportUnread } from '../desktop/taskbar'

const MINUTE_MS = 60_000

/** Unread messages in the conversations that aren't muted; the taskbar shows the same number. */
export function useUnreadMessages(enabled: boolean): number {
  useChatFeedsChannelList()
  const channels = useChannelList(enabled)
  const heard = (enabled && channels?.filter(({ muted }) => !muted)) || []
  const unread = heard.reduce((sum, channel) => sum + channel.unread, 0)
  // Report zero too: the taskbar may still show the previous company's count.
  useEffect(() => reportUnread(unread), [unread])
  return unread
}

/** The number of meetings in progress. Only the rail shows it, so it is polled only while the window is visible. */
export function useLiveMeetings(allowed: boolean): number {
  const enabled = useIsLooking() && allowed
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    if (!enabled) return
    const tick = () => setNow(Date.now())
    tick()
    const clock = setInterval(tick, MINUTE_MS / 2)
    return () => clearInterval(clock)
  }, [enabled])
  const { data } = useQuery({
    queryKey: ['meetings', 'upcoming', 'rail-badge'],
    queryFn: () => getClient().meetings.meetings.upcoming({ days: 1, pageSize: 25, live: true }),
    refetchInterval: MINUTE_MS,
    retry: false,
    enabled,
  })
  return allowed && data ? countLiveMeetings(data.items, now) : 0
}

const PRESENCE_KEY = ['meetings', 'chat', 'rail-presence'] as const

/** The user's own presence: from the stream while the chat is open, otherwise polled. */
export function useOwnPresence(userId: string | null, isChatOpen: boolean): PresenceRecord | null | undefined {
  const enabled = useIsLooking() && userId !== null && !isChatOpen
  const queryClient = useQueryClient()
  const heard = useOptionalChat()?.presence.get(userId ?? '')
  useEffect(() => {
    if (heard) queryClient.setQueryData(PRESENCE_KEY, heard)
  }, [heard, queryClient])
  const { data } = useQuery({
    queryKey: PRESENCE_KEY,
    queryFn: async () => {
      const { presence } = await getClient().meetings.chat.stream(0, { full: true })
      return presence?.find(person => person.userId === userId) ?? null
    },
    refetchInterval: 2 * MINUTE_MS,
    retry: false,
    enabled,
  })
  return (isChatOpen && heard) || data
}
