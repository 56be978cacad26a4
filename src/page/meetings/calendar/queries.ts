import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'
import { readCalendar } from '../record-readers'

export const calendarQuery = (from: string, to: string) =>
  queryOptions({
    queryKey: ['meetings', 'calendar', from, to],
    queryFn: () => getClient().meetings.meetings.calendar({ from, to }).then(readCalendar),
  })
