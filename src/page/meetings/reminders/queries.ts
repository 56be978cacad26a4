import { queryOptions } from '@tanstack/react-query'
import { meetingReminderEndpoints } from '@velto/api-client'
import { getClient } from '../../api'
import { readReminders } from '../../meetings-common/record-readers'

export const reminderClient = () => meetingReminderEndpoints(getClient().transport)

const remindersQueryKey = (meetingId: string) => ['meetings', 'reminders', meetingId]

export const remindersQuery = (meetingId: string) =>
  queryOptions({
    queryKey: remindersQueryKey(meetingId),
    queryFn: () => reminderClient().meetingReminders.get(meetingId).then(readReminders),
  })
