import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'
import { readUpcoming } from '../../meetings-common/record-readers'
import { readSummary } from '../record-readers'

export const summaryQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'dashboard'],
    queryFn: () => getClient().meetings.dashboard.summary().then(readSummary),
  })

export const comingWeekQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'upcoming', 'dashboard'],
    queryFn: () => getClient().meetings.meetings.upcoming({ days: 7, pageSize: 10 }).then(readUpcoming),
  })
