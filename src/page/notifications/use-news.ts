import { useQuery } from '@tanstack/react-query'
import type { ExternalConversation } from '@velto/api-client'
import { useEffect, useEffectEvent, useRef } from 'react'
import { flashUnread } from '../desktop/taskbar'
import { useTranslate } from '../i18n'
import { channelListQuery } from '../messaging/queries'
import { useSession } from '../session'
import { freshItems, risenConversations } from './fresh'
import {
  chatNews,
  isMention,
  isNewsworthy,
  isNotifiableMessage,
  mentionsPerson,
  notificationNews,
  notificationSeenKey,
  outsideNews,
  type PopUpEntry,
} from './news'
import { latestNotificationsQuery } from './queries'
import { type Arrival, NOTHING_TOLD, takeTurn, type Told } from './turns'
import type { OutsideAnswer } from './use-ringing'

type Show = (news: PopUpEntry, silent?: boolean) => void
/** Returns false for what is to be told later. */
type TellInTurn = (news: PopUpEntry, arrival: Arrival) => boolean

/** Tells what is new in a conversation when its turn has come. */
export function useTurns(show: Show): TellInTurn {
  const lastOf = useRef(new Map<string, Told>())
  return (news, arrival) => {
    const { tell, told } = takeTurn(lastOf.current.get(news.key) ?? NOTHING_TOLD, arrival, performance.now())
    lastOf.current.set(news.key, told)
    if (tell === 'aloud' || tell === 'silently') show(news, tell === 'silently')
    return tell !== 'later'
  }
}

/** Calls `tell` for each item that is new since the first response. After `false` it is new again at the next one. */
function useFreshItems<T>(
  { data, dataUpdatedAt }: { data: { items: readonly T[] } | undefined; dataUpdatedAt: number },
  keyOf: (item: T) => string,
  tell: (item: T) => unknown,
): void {
  const seen = useRef<ReadonlySet<string> | null>(null)
  const look = useEffectEvent((items: readonly T[]) => {
    const { fresh, seen: known } = freshItems(seen.current, items, keyOf)
    for (const item of fresh) if (tell(item) === false) known.delete(keyOf(item))
    seen.current = known
  })
  useEffect(() => {
    if (data) look(data.items)
  }, [data, dataUpdatedAt])
}

/** Shows the platform's notifications, including mentions. */
export function usePlatformNews(show: Show, tellInTurn: TellInTurn): void {
  const t = useTranslate()
  useFreshItems(useQuery(latestNotificationsQuery()), notificationSeenKey, item => {
    const news = isNewsworthy(item) && notificationNews(t, item)
    if (!news) return
    if (!isMention(item)) return show(news)
    tellInTurn(news, { as: 'notification', mentions: true })
    flashUnread()
  })
}

export function useChatNews(enabled: boolean, tellInTurn: TellInTurn): void {
  const t = useTranslate()
  const { user } = useSession()
  useFreshItems(
    useQuery({ ...channelListQuery(), enabled }),
    ({ id, lastMessageSeq }) => `${id}:${lastMessageSeq}`,
    channel =>
      !isNotifiableMessage(channel, user?.id ?? null) ||
      tellInTurn(chatNews(t, channel), {
        as: 'message',
        mentions: mentionsPerson(channel.lastMessage?.text, user?.displayName),
      }),
  )
}

export function useOutsideNews({ conversations, readAt }: OutsideAnswer, tellInTurn: TellInTurn): void {
  const t = useTranslate()
  const before = useRef<ReadonlyMap<string, number> | null>(null)
  const look = useEffectEvent((now: ExternalConversation[]) => {
    const told = new Map(now.map(({ id, unread }) => [id, unread]))
    for (const conversation of risenConversations(before.current, now)) {
      const isTold = tellInTurn(outsideNews(t, conversation), { as: 'message', mentions: false })
      if (!isTold) told.set(conversation.id, before.current?.get(conversation.id) ?? 0)
    }
    before.current = told
  })
  useEffect(() => {
    if (conversations) look(conversations)
  }, [conversations, readAt])
}
