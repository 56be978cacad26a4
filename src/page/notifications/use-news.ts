import { useQuery } from '@tanstack/react-query'
import type { ExternalConversation } from '@velto/api-client'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useTranslate } from '../i18n'
import { useCurrentUserId } from '../session'
import { useChannelList } from '../messaging/store/channel-list'
import { flashUnread } from '../desktop/taskbar'
import { freshItems, risenConversations } from './fresh'
import {
  chatNews,
  isMention,
  isNewsworthy,
  isNotifiableMessage,
  notificationNews,
  notificationSeenKey,
  outsideNews,
  type PopUpEntry,
} from './news'
import { latestNotificationsQuery } from './queries'

type Show = (news: PopUpEntry) => void

/**
 * A mention arrives twice: as a message and as a notification. Whichever comes second within this time is dropped. Each
 * value is that source's poll interval plus a margin for the response.
 */
const SECOND_WITHIN_MS = { message: 20_000, mention: 65_000 }
type Source = keyof typeof SECOND_WITHIN_MS
type TellOnce = (source: Source, news: PopUpEntry) => void

export function useTellOnce(show: (news: PopUpEntry) => boolean): TellOnce {
  const told = useRef(new Map<string, { source: Source; at: number }>())
  return (source, news) => {
    const last = told.current.get(news.key)
    if (last && last.source !== source && Date.now() - last.at < SECOND_WITHIN_MS[source]) return
    if (show(news)) told.current.set(news.key, { source, at: Date.now() })
  }
}

/** Calls `tell` for each item that is new since the first response. */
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

/** Shows the platform's notifications, including mentions. */
export function usePlatformNews(show: Show, tellOnce: TellOnce): void {
  const t = useTranslate()
  const { data } = useQuery(latestNotificationsQuery())
  useFreshItems(data?.items, notificationSeenKey, item => {
    if (!isNewsworthy(item)) return
    const news = notificationNews(t, item)
    if (!isMention(item)) return show(news)
    tellOnce('mention', news)
    flashUnread()
  })
}

export function useChatNews(enabled: boolean, tellOnce: TellOnce): void {
  const t = useTranslate()
  const userId = useCurrentUserId()
  useFreshItems(
    useChannelList(enabled),
    ({ id, lastMessageSeq }) => `${id}:${lastMessageSeq}`,
    channel => {
      if (isNotifiableMessage(channel, userId)) tellOnce('message', chatNews(t, channel))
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
