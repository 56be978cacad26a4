import type {
  AgendaListEntry,
  DashboardSummary,
  ListedActionItem,
  MeetingDetail,
  MeetingReminders,
  MinutesListEntry,
  UpcomingMeeting,
} from '@velto/api-client'
import { count, flag, id, isRecord, listOf, nested, optional, type Read, record, text } from '../api/readers'

/**
 * The meetings' records, read on their way in. An answer that lacks its main part is a failed read, so it neither
 * passes for an empty one nor replaces what is shown.
 */

const having =
  <T>(part: string, read: Read<T>): Read<T> =>
  answer => {
    if (!isRecord(answer) || (answer[part] ?? null) === null) throw new Error(`The answer holds no ${part}`)
    return read(answer)
  }

const itemsOf = <T>(read: Read<T>) =>
  having('items', record<{ items: T[]; page?: number; totalPages?: number }>({ items: listOf(read) }))

const times = { startsAt: optional(text), endsAt: optional(text) }
const meeting = { id, subject: text, ...times, joinUrl: text }
const actionItem = { id, title: text, assigneeUserId: optional(id), dueOn: optional(text) }
const agenda = listOf(record({ id, title: text, detail: text, notes: text, decision: text, minutesAllotted: count }))

export const readUpcoming = itemsOf(record<UpcomingMeeting>(meeting))

export const readMinutesList = itemsOf(record<MinutesListEntry>({ subject: text, excerpt: text }))

export const readAgendas = itemsOf(record<AgendaListEntry>({ subject: text, totalMinutes: count, items: agenda }))

export const readActionItems = itemsOf(record<ListedActionItem>({ ...actionItem, meetingSubject: text }))

export const readDetail = having(
  'meeting',
  record<MeetingDetail>({
    meeting: record({ ...meeting, description: text, timeZone: text, organiserUserId: optional(id) }),
    attendees: listOf(record({ userId: id, name: text })),
    agenda,
    minutes: nested(record({ body: text, presentSummary: text, publishedAt: optional(text) })),
    actionItems: listOf(record(actionItem)),
  }),
)

export const readReminders = having(
  'reminders',
  record<MeetingReminders>({
    guests: listOf(record({ email: text, name: text, locale: text })),
    canEdit: flag,
    sent: listOf(record({})),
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
    byDay: optional(listOf(record({ date: text, meetings: count, minutes: count }))),
  }),
)
