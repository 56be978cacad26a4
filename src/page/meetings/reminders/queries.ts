import { queryOptions } from '@tanstack/react-query'
import { meetingReminderEndpoints } from '@velto/api-client'
import { getArea } from '../../api'
import { reading } from '../../api/readers'
import { readReminders } from '../record-readers'

export function remindersApi() {
  const { get, update } = getArea(meetingReminderEndpoints).meetingReminders
  return { get: reading(get, readReminders), update: reading(update, readReminders) }
}

const remindersQueryKey = (meetingId: string) => ['meetings', 'reminders', meetingId]

export const remindersQuery = (meetingId: string) =>
  queryOptions({
    queryKey: remindersQueryKey(meetingId),
    queryFn: () => remindersApi().get(meetingId),
  })
