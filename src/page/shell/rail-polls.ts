import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { PresenceRecord } from '@velto/api-client'
import { useEffect } from 'react'
import { useNow } from '../desktop/clock'
import { reportUnread } from '../desktop/taskbar'
import { useIsLooking } from '../desktop/visibility'
import { liveMeetingsQuery } from '../meetings-common/queries'
import { ownPresenceQuery } from '../messaging/queries'
import { useOptionalChat } from '../messaging/store'
import { useChannelList, useChatFeedsChannelList } from '../messaging/store/channel-list'
import { countUnread } from '../messaging/store/channels'
import { countLiveMeetings } from './rail-items'

/** The rail's count of unread messages; the taskbar shows the same number. */
export function useUnreadMessages(enabled: boolean): number {
  useChatFeedsChannelList()
  const channels = useChannelList(enabled)
  const unread = enabled && channels ? countUnread(channels) : 0
  // Report zero too: the taskbar may still show the previous company's count.
  useEffect(() => reportUnread(unread), [unread])
  return unread
}

/** The number of meetings in progress. Only the rail shows it, so it is polled only while the window is visible. */
export function useLiveMeetings(allowed: boolean): number {
  const enabled = useIsLooking() && allowed
  const now = useNow()
  const { data } = useQuery({ ...liveMeetingsQuery(), enabled })
  return allowed && data ? countLiveMeetings(data.items, now) : 0
}

/** The user's own presence: from the stream while the chat is open, otherwise polled. */
export function useOwnPresence(userId: string | null, isChatOpen: boolean): PresenceRecord | null | undefined {
  const enabled = useIsLooking() && userId !== null && !isChatOpen
  const queryClient = useQueryClient()
  const heard = useOptionalChat()?.presence.get(userId ?? '')
  useEffect(() => {
    if (heard) queryClient.setQueryData(ownPresenceQuery(userId).queryKey, heard)
  }, [heard, userId, queryClient])
  const { data } = useQuery({ ...ownPresenceQuery(userId), enabled })
  return (isChatOpen && heard) || data
}
