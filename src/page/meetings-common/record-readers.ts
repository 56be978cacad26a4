import type {
  AgendaItem,
  Meeting,
  MeetingActionItem,
  MeetingAttendee,
  MeetingDetail,
  MeetingMinutes,
  NextMeeting,
  Room,
  UpcomingMeeting,
} from '@velto/api-client'
import {
  count,
  flag,
  having,
  id,
  itemsOf,
  listOf,
  nested,
  nullable,
  optional,
  record,
  text,
  word,
} from '../api/readers'

/** The meetings' records that several features show, read on their way in. */

export const readUpcoming = itemsOf(
  record<UpcomingMeeting>({
    eventId: id,
    id,
    subject: text,
    startsAt: nullable(text),
    endsAt: nullable(text),
    status: word,
    myResponse: optional(word),
    busy: flag,
    seriesId: nullable(id),
    joinProvider: word,
    joinUrl: text,
  }),
)

export const ACTION_ITEM = {
  id,
  title: text,
  done: flag,
  assigneeUserId: nullable(id),
  dueOn: nullable(text),
  taskId: nullable(id),
}

export const readAgenda = listOf(
  record<AgendaItem>({
    id,
    title: text,
    detail: text,
    presenterUserId: nullable(id),
    minutesAllotted: count,
    notes: text,
    decision: text,
  }),
)

export const readDetail = having(
  'meeting',
  record<MeetingDetail>({
    meeting: record<Meeting>({
      id,
      subject: text,
      description: text,
      startsAt: nullable(text),
      endsAt: nullable(text),
      timeZone: text,
      status: word,
      seriesId: nullable(id),
      visibility: word,
      organiserUserId: nullable(id),
      roomId: nullable(id),
      joinProvider: word,
      joinUrl: text,
      everyoneWaits: optional(flag),
      busy: flag,
    }),
    attendees: listOf(record<MeetingAttendee>({ userId: id, name: text, role: word, response: word })),
    agenda: readAgenda,
    minutes: nested(record<MeetingMinutes>({ body: text, presentSummary: text, publishedAt: nullable(text) })),
    actionItems: listOf(record<MeetingActionItem>(ACTION_ITEM)),
  }),
)

export const readRooms = itemsOf(record<Room>({ id, name: text, timeZone: text, isActive: flag }))

export const readNextMeeting = record<{ meeting: NextMeeting | null }>({
  meeting: nested(
    record<NextMeeting>({
      id,
      subject: text,
      startsAt: optional(text),
      endsAt: optional(text),
      live: flag,
      joinProvider: word,
      joinUrl: text,
    }),
  ),
})
