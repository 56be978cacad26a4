import { useQueries, useQuery } from '@tanstack/react-query'
import type { MailMessageEntry } from '@velto/api-client'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useTranslate } from '../i18n'
import { freshItems } from './fresh'
import { mailNews, type PopUpEntry } from './news'
import { inboxQuery, mailAccountsQuery, mailPulseQuery } from './queries'

interface Inbox {
  accountId: string
  items: MailMessageEntry[]
}

const answered = (reads: { data?: Inbox }[]): Inbox[] => reads.flatMap(({ data }) => data ?? [])

/** The newest messages of each connected account whose mail server answers. */
function useInboxes(enabled: boolean): Inbox[] {
  const { data: accounts = [] } = useQuery({ ...mailAccountsQuery(), enabled })
  const { data: pulse } = useQuery({ ...mailPulseQuery(), enabled: enabled && accounts.length > 0 })
  const reachable = pulse?.items.filter(({ accountId, ok }) => ok && accounts.some(({ id }) => id === accountId))
  const queries = (enabled && reachable?.map(({ accountId, version }) => inboxQuery(accountId, version))) || []
  return useQueries({ queries, combine: answered })
}

/** Shows each unread message that has arrived since its inbox was first read. */
export function useMailNews(enabled: boolean, show: (news: PopUpEntry) => void): void {
  const t = useTranslate()
  const inboxes = useInboxes(enabled)
  const seenIn = useRef(new Map<string, ReadonlySet<string>>())
  const look = useEffectEvent(({ accountId, items }: Inbox) => {
    const { fresh, seen } = freshItems(seenIn.current.get(accountId) ?? null, items, ({ uid }) => String(uid))
    seenIn.current.set(accountId, seen)
    for (const message of fresh) if (!message.seen) show(mailNews(t, accountId, message))
  })
  useEffect(() => {
    for (const inbox of inboxes) look(inbox)
  }, [inboxes])
}
