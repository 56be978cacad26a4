import { queryOptions } from '@tanstack/react-query'
import { meetingReminderEndpoints } from '@velto/api-client'
import { getClient } from '../../api'
import { soundReminders } from '../../meetings-common/sound-records'

export const reminderClient = () => meetingReminderEndpoints(getClient().transport)

const remindersQueryKey = (meetingId: string) => ['meetings', 'reminders', meetingId]

export const remindersQuery = (meetingId: string) =>
  queryOptions({
    queryKey: remindersQueryKey(meetingId),
    queryFn: () => reminderClient().meetingReminders.get(meetingId).then(soundReminders),
  })
