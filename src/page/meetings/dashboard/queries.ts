import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'

export const summaryQuery = () =>
  queryOptions({ queryKey: ['meetings', 'dashboard'], queryFn: () => getClient().meetings.dashboard.summary() })

export const comingWeekQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'upcoming', 'dashboard'],
    queryFn: () => getClient().meetings.meetings.upcoming({ days: 7, pageSize: 10 }),
  })
