import type { MeetingDetail, MeetingReminders, NextMeeting, UpcomingMeeting } from '@velto/api-client'
import { endOf, inviteeOf, isBusyOnlyTo, type MeetingStore, startOf, type StoredMeeting, takesTimeOf } from './store'

/** Stored meetings as the API shows them to one person. */

const REDACTED = {
  subject: '',
  description: '',
  organiserUserId: null,
  joinProvider: 'none',
  joinUrl: '',
  attendees: [],
  agenda: [],
  minutes: null,
  actionItems: [],
} satisfies Partial<StoredMeeting>

/** The meeting with only what the person may see of it. */
export function shownTo(
  store: MeetingStore,
  meeting: StoredMeeting,
  userId: string,
): StoredMeeting & { busy: boolean } {
  const busy = isBusyOnlyTo(meeting, userId)
  return { ...meeting, ...(busy && store.redacts && REDACTED), busy }
}

export function entryFor(store: MeetingStore, meeting: StoredMeeting, userId: string): UpcomingMeeting {
  const { id, subject, startsAt, endsAt, status, busy, seriesId, joinProvider, joinUrl } = shownTo(
    store,
    meeting,
    userId,
  )
  const myResponse = inviteeOf(meeting, userId)?.response ?? null
  return {
    eventId: `event-${id}`,
    id,
    subject,
    startsAt,
    endsAt,
    status,
    myResponse,
    busy,
    seriesId,
    joinProvider,
    joinUrl,
  }
}

export function detailFor(store: MeetingStore, stored: StoredMeeting, userId: string): MeetingDetail {
  const { attendees, agenda, minutes, actionItems, ...rest } = shownTo(store, stored, userId)
  const { reminders: _reminders, guests: _guests, sent: _sent, cancelReason: _reason, ...meeting } = rest
  const named = attendees.map(({ userId: id, role, response }) => ({
    userId: id,
    name: store.nameOf(id),
    role,
    response,
  }))
  return { meeting, attendees: named, agenda, minutes, actionItems }
}

export const remindersFor = ({ reminders, guests, sent }: StoredMeeting, canEdit: boolean): MeetingReminders => ({
  reminders,
  guests: canEdit ? guests : [],
  guestCount: guests.length,
  canEdit,
  sent,
})

/** The next meeting that all of these people attend; given a meeting, only it and the later dates of its series count. */
export function nextMeetingOf(
  store: MeetingStore,
  people: string[],
  now: number,
  meetingId: string | null,
): NextMeeting | null {
  const seriesId = store.find(meetingId ?? '')?.seriesId
  const belongs = (it: StoredMeeting) => !meetingId || it.id === meetingId || (seriesId && it.seriesId === seriesId)
  const next = store.all().find(it => endOf(it) > now && belongs(it) && people.every(id => takesTimeOf(it, id)))
  if (!next) return null
  const { id, subject, startsAt, endsAt, joinProvider, joinUrl } = next
  return { id, subject, startsAt, endsAt, live: startOf(next) <= now, joinProvider, joinUrl }
}
