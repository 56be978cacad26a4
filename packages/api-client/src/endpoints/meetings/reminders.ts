/*
 * Reads and saves the reminders of one meeting. Both calls use the same address, so only the verb
 * tells them apart, and both answer with `MeetingReminders`.
 */
import type { MeetingReminders, RemindersUpdate } from '../../records/meetings'
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function meetingReminderEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    meetingReminders: {
      get: (meetingId: Id) => get<MeetingReminders>(path`/meetings/${meetingId}/reminders`),
      update: (meetingId: Id, update: RemindersUpdate) =>
        post<MeetingReminders>(path`/meetings/${meetingId}/reminders`, update),
    },
  }
}
