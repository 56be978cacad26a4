import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'
import { soundSummary, soundUpcoming } from '../../meetings-common/sound-records'

export const summaryQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'dashboard'],
    queryFn: () => getClient().meetings.dashboard.summary().then(soundSummary),
  })

export const comingWeekQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'upcoming', 'dashboard'],
    queryFn: () => getClient().meetings.meetings.upcoming({ days: 7, pageSize: 10 }).then(soundUpcoming),
  })
