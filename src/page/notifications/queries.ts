import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../api'

export const latestNotificationsQuery = () =>
  queryOptions({
    queryKey: ['notifications', 'latest'],
    queryFn: () => getClient().notifications.list({ pageSize: 10 }),
    refetchInterval: 60_000,
    retry: false,
  })

export const ringingCallsQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'chat', 'ringing'],
    queryFn: () => getClient().meetings.chat.ringingCalls(),
    refetchInterval: 15_000,
    retry: false,
  })
