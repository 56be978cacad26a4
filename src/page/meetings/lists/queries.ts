import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'
import { readUpcoming } from '../../meetings-common/record-readers'
import { readAgendas, readMinutesList } from '../record-readers'

const UPCOMING_PAGE_SIZE = 25

export const upcomingQuery = (days: number, page: number, search: string) =>
  queryOptions({
    queryKey: ['meetings', 'upcoming', days, page, search],
    async queryFn() {
      const ask = (page: number) =>
        getClient()
          .meetings.meetings.upcoming({ days, page, pageSize: UPCOMING_PAGE_SIZE, ...(search && { search }) })
          .then(readUpcoming)
      const answer = await ask(page)
      // The meetings of the last page are over: that before is the last one now.
      return answer.items.length === 0 && page > 1 ? ask(Math.max(1, answer.totalPages ?? 1)) : answer
    },
  })

export const minutesListQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'minutes'],
    queryFn: () => getClient().meetings.minutes.list().then(readMinutesList),
  })

export const agendasQuery = () =>
  queryOptions({
    queryKey: ['meetings', 'agendas'],
    queryFn: () => getClient().meetings.agendas.list().then(readAgendas),
  })
