import {
  type AgendaListEntry,
  type AttendeeAvailability,
  type AvailabilityAnswer,
  type CalendarEvent,
  type CalendarWeek,
  type CreatedMeeting,
  type DashboardDay,
  type DashboardSummary,
  type DstAdjustedOccurrence,
  isSeriesResult,
  type ListedActionItem,
  type MeetingReminders,
  type MeetingsSettings,
  type MinutesListEntry,
  type ProposedTimes,
  type ReminderGuest,
  type RoomAvailability,
  type SentReminder,
  type SeriesAnswer,
  type SkippedOccurrence,
} from '@velto/api-client'
import { isRecord } from '@velto/api-client/json'
import {
  count,
  counts,
  flag,
  having,
  id,
  itemsOf,
  listOf,
  mapOf,
  nullable,
  optional,
  type Read,
  record,
  text,
  word,
} from '../api/readers'
import { ACTION_ITEM, readAgenda } from '../meetings-common/record-readers'

/** The records of the meetings screens, read on their way in. */

export const readMinutesList = itemsOf(
  record<MinutesListEntry>({
    id,
    meetingId: id,
    subject: text,
    excerpt: text,
    startsAt: nullable(text),
    publishedAt: nullable(text),
  }),
)

export const readAgendas = itemsOf(
  record<AgendaListEntry>({
    meetingId: id,
    subject: text,
    startsAt: nullable(text),
    endsAt: nullable(text),
    totalMinutes: count,
    items: readAgenda,
  }),
)

export const readActionItems = itemsOf(
  record<ListedActionItem>({ ...ACTION_ITEM, meetingId: id, meetingSubject: text }),
)

export const readReminders = having(
  'reminders',
  record<MeetingReminders>({
    reminders: counts,
    guests: listOf(record<ReminderGuest>({ email: text, name: text, locale: text })),
    guestCount: count,
    canEdit: flag,
    sent: listOf(
      record<SentReminder>({
        offsetMinutes: count,
        outcome: text,
        at: nullable(text),
        noticesRaised: count,
        emailsQueued: count,
        emailSkipReason: nullable(text),
      }),
    ),
  }),
)

export const readSummary = having(
  'today',
  record<DashboardSummary>({
    today: count,
    thisWeek: count,
    awaitingReply: count,
    unreadMessages: count,
    mentions: count,
    byDay: optional(listOf(record<DashboardDay>({ date: text, meetings: count, minutes: count }))),
    responses: optional(mapOf(count)),
    providers: optional(mapOf(count)),
  }),
)

export const readCalendar = having(
  'events',
  record<CalendarWeek>({
    events: listOf(
      record<CalendarEvent>({
        eventId: id,
        meetingId: optional(id),
        subject: optional(text),
        startsAt: optional(text),
        endsAt: optional(text),
        busy: flag,
        sourceApp: word,
      }),
    ),
  }),
)

export const readSettings = record<MeetingsSettings>({ timeZone: optional(text), defaultJoinProvider: optional(word) })

export const readAvailability = having(
  'attendees',
  record<AvailabilityAnswer>({
    startsAt: text,
    endsAt: text,
    attendees: listOf(record<AttendeeAvailability>({ userId: id, resourceId: optional(id), name: text, reason: word })),
    rooms: listOf(record<RoomAvailability>({ roomId: id, free: flag })),
  }),
)

const readSlots = listOf(record<ProposedTimes['slots'][number]>({ startsAt: text }))

export const readProposals = having(
  'slots',
  // Each becomes a button that shows its time.
  record<ProposedTimes>({ slots: value => readSlots(value).filter(({ startsAt }) => Date.parse(startsAt)) }),
)

const readSeries = record<SeriesAnswer>({
  seriesId: id,
  created: count,
  skipped: listOf(record<SkippedOccurrence>({ date: text, reason: text })),
  dstAdjusted: listOf(record<DstAdjustedOccurrence>({ date: text, startsAt: text })),
})

const readMeeting = record<CreatedMeeting>({ id, busy: flag, seriesId: () => null })

/** Without an id, the meeting was created all the same. */
export const readCreated: Read<CreatedMeeting | SeriesAnswer> = answer =>
  (isRecord(answer) && isSeriesResult(answer as never) ? readSeries : readMeeting)(answer)
