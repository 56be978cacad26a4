import { useQuery } from '@tanstack/react-query'
import type { ExternalConversation } from '@velto/api-client'
import { useEffect, useEffectEvent, useRef } from 'react'
import { getClient } from '../api'
import { useTranslate } from '../i18n'
import { useCurrentUserId } from '../session'
import { useChannelList } from '../shell/channel-list'
import { flashUnread } from '../shell/unread'
import { freshItems, risenConversations } from './fresh'
import {
  chatNews,
  isMention,
  isNewsworthy,
  isNotifiableMessage,
  notificationNews,
  notificationSeenKey,
  outsideNews,
  type News,
} from './news'

type Show = (news: News) => void

/** Calls `tell` for every item that a later answer holds and no earlier one held. */
function useFreshItems<T>(items: readonly T[] | undefined, keyOf: (item: T) => string, tell: (item: T) => void): void {
  const seen = useRef<ReadonlySet<string> | null>(null)
  const look = useEffectEvent((answer: readonly T[]) => {
    const { fresh, seen: known } = freshItems(seen.current, answer, keyOf)
    seen.current = known
    fresh.forEach(tell)
  })
  useEffect(() => {
    if (items) look(items)
  }, [items])
}

/** What the platform has to tell, mentions among it. */
export function usePlatformNews(show: Show): void {
  const t = useTranslate()
  const { data } = useQuery({
    queryKey: ['notifications', 'desktop-pop'],
    queryFn: () => getClient().notifications.list({ pageSize: 10 }),
    refetchInterval: 60_000,
    retry: false,
  })
  useFreshItems(data?.items, notificationSeenKey, item => {
    if (!isNewsworthy(item)) return
    show(notificationNews(t, item))
    if (isMention(item)) flashUnread()
  })
}

export function useChatNews(enabled: boolean, show: Show): void {
  const t = useTranslate()
  const userId = useCurrentUserId()
  useFreshItems(
    useChannelList(enabled),
    ({ id, lastMessageSeq }) => `${id}:${lastMessageSeq}`,
    channel => {
      if (isNotifiableMessage(channel, userId)) show(chatNews(t, channel))
    },
  )
}

export function useOutsideNews(conversations: ExternalConversation[] | undefined, show: Show): void {
  const t = useTranslate()
  const before = useRef<ReadonlyMap<string, number> | null>(null)
  const look = useEffectEvent((now: ExternalConversation[]) => {
    const risen = risenConversations(before.current, now)
    before.current = new Map(now.map(({ id, unread }) => [id, unread]))
    for (const conversation of risen) show(outsideNews(t, conversation))
  })
  useEffect(() => {
    if (conversations) look(conversations)
  }, [conversations])
}
