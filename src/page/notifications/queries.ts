import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../api'
import { readInbox, readMailAccounts, readNotifications, readPulse, readRinging } from './record-readers'

export const latestNotificationsQuery = () =>
  queryOptions({
    queryKey: ['notifications', 'latest'],
    queryFn: () => getClient().notifications.list({ pageSize: 10 }).then(readNotifications),
    refetchInterval: 60_000,
    retry: false,
  })

export const ringingCallsQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'ringing'],
    queryFn: () => getClient().meetings.chat.ringingCalls().then(readRinging),
    refetchInterval: 15_000,
    retry: false,
  })

/** The host lets no mail request through, so this one fails at once. Neither a retry nor an interval repeats it. */
export const mailAccountsQuery = () =>
  queryOptions({
    queryKey: ['mail', 'account'],
    queryFn: async () => {
      const { connected, accounts, account } = await getClient().mail.account.get().then(readMailAccounts)
      return connected ? (accounts ?? (account ? [account] : [])) : []
    },
    staleTime: 300_000,
    retry: false,
  })

export const mailPulseQuery = () =>
  queryOptions({
    queryKey: ['mail', 'pulse', 'own'],
    queryFn: () => getClient().mail.pulse().then(readPulse),
    staleTime: 10_000,
    refetchInterval: 60_000,
    retry: false,
  })

/** The pulse's version is part of the key, so an inbox is read again exactly when it has changed. */
export const inboxQuery = (accountId: string, version: string | number) =>
  queryOptions({
    queryKey: ['mail', 'inbox', accountId, version],
    queryFn: async () => {
      const inbox = getClient().mail.forAccount(accountId)
      const { items } = await inbox.messages({ folder: 'INBOX', limit: 10 }).then(readInbox)
      return { accountId, items }
    },
    staleTime: 'static',
    gcTime: 120_000,
    retry: false,
  })
