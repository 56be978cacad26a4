import type { ItemList, PagedList } from './list'

/** Meeting records. Instants are ISO strings in UTC, days are "YYYY-MM-DD". */

export type MeetingStatus = 'scheduled' | 'held' | 'cancelled'
export type AttendeeResponse = 'needs_action' | 'accepted' | 'declined' | 'tentative'
export type AttendeeRole = 'required' | 'optional'
export type JoinProvider = 'none' | 'velto' | 'teams' | 'meet' | 'custom'
export type MeetingVisibility = 'default' | 'private'

/** With `busy`, only the times mean anything: the person may not see the meeting itself. */
export interface UpcomingMeeting {
  /** Key of the entry in its list; `id` is the meeting's. */
  eventId: string
  id: string
  subject: string
  startsAt: string | null
  endsAt: string | null
  status: MeetingStatus
  myResponse?: AttendeeResponse | null
  busy: boolean
  seriesId: string | null
  joinProvider: JoinProvider
  joinUrl: string
}

export interface UpcomingRequest {
  days?: number
  page?: number
  pageSize?: number
  search?: string
  live?: boolean
}

export interface MeetingDetail {
  meeting: Meeting
  attendees: MeetingAttendee[]
  agenda: AgendaItem[]
  minutes: MeetingMinutes | null
  actionItems: MeetingActionItem[]
}

export interface Meeting {
  id: string
  subject: string
  description: string
  startsAt: string | null
  endsAt: string | null
  timeZone: string
  status: MeetingStatus
  seriesId: string | null
  visibility: MeetingVisibility
  organiserUserId: string | null
  roomId: string | null
  joinProvider: JoinProvider
  joinUrl: string
  everyoneWaits?: boolean
  busy: boolean
}

export interface MeetingAttendee {
  userId: string
  name: string
  role: AttendeeRole
  response: AttendeeResponse
}

export interface AgendaItem {
  id: string
  title: string
  detail: string
  presenterUserId: string | null
  minutesAllotted: number
  notes: string
  decision: string
}

export type AgendaItemInput = Omit<AgendaItem, 'id'>

export interface MeetingMinutes {
  body: string
  presentSummary: string
  /** Null while the minutes are a draft. */
  publishedAt: string | null
}

export interface MeetingActionItem {
  id: string
  title: string
  done: boolean
  assigneeUserId: string | null
  dueOn: string | null
  taskId: string | null
}

/** An action item outside its meeting's page. */
export interface ListedActionItem extends MeetingActionItem {
  meetingId: string
  meetingSubject: string
}

export interface NewActionItem {
  title: string
  assigneeUserId?: string
  dueOn?: string
}

/** Somebody outside the company who is reminded by e-mail, in the language of `locale`. */
export interface ReminderGuest {
  email: string
  name: string
  locale: string
}

/** A guest as a request names them. */
export type GuestEntry = Omit<ReminderGuest, 'name'> & { name?: string }

export interface SentReminder {
  offsetMinutes: number
  /** Anything but "superseded" counts as sent. */
  outcome: string
  at: string | null
  noticesRaised: number
  emailsQueued: number
  emailSkipReason: string | null
}

export interface MeetingReminders {
  /** Minutes before the start. */
  reminders: number[]
  guests: ReminderGuest[]
  guestCount: number
  canEdit: boolean
  sent: SentReminder[]
}

/** Holds only what was changed. */
export interface RemindersUpdate {
  reminders?: number[]
  guests?: GuestEntry[]
}

export interface AttendeeEntry {
  userId: string
  role: AttendeeRole
}

export interface CreateMeetingBody {
  /** Minutes before the start. */
  reminders: number[]
  guests: GuestEntry[]
  subject: string
  description: string
  startsAt: string
  durationMinutes: number
  timeZone: string
  roomId: string | null
  location: string
  visibility: MeetingVisibility
  joinProvider: JoinProvider
  joinUrl: string
  everyoneWaits?: true
  attendees: AttendeeEntry[]
  recurrence?: RecurrenceRule
}

export type RecurrenceFrequency = 'daily' | 'weekly' | 'monthly_day_of_month' | 'monthly_day_of_week'

export interface RecurrenceRule {
  frequency: RecurrenceFrequency
  interval: number
  /** 0 is Sunday. */
  weekdays?: number[]
  count?: number
  until?: string
}

/** What became of a repeating meeting. */
export interface SeriesAnswer {
  seriesId: string
  created: number
  skipped: SkippedOccurrence[]
  dstAdjusted: DstAdjustedOccurrence[]
}

export interface SkippedOccurrence {
  date: string
  /** A message key, or plain text. */
  reason: string
}

/** A date on which the clocks skip the series' time, and where its start went instead. */
export interface DstAdjustedOccurrence {
  date: string
  startsAt: string
}

export interface CreatedMeeting {
  id: string
  busy: boolean
  seriesId?: null
}

export interface MeetingsSettings {
  timeZone?: string
  defaultJoinProvider?: JoinProvider
}

export interface Room {
  id: string
  name: string
  timeZone: string
  isActive: boolean
}

export interface CalendarEvent {
  eventId: string
  meetingId?: string | null
  subject?: string | null
  startsAt?: string | null
  endsAt?: string | null
  busy: boolean
  sourceApp: 'meetings' | 'booking' | 'external'
}

export interface CalendarWeek {
  events: CalendarEvent[]
}

export interface AvailabilityRequest {
  startsAt: string
  durationMinutes: number
  /** Joined by commas. */
  userIds?: string
  roomId?: string
}

export interface AvailabilityAnswer {
  startsAt: string
  endsAt: string
  attendees: AttendeeAvailability[]
  rooms: RoomAvailability[]
}

/** A person has one line for each of their resources. */
export interface AttendeeAvailability {
  userId: string
  resourceId?: string
  name: string
  reason: 'free' | 'busy' | 'no_calendar'
}

export interface RoomAvailability {
  roomId: string
  free: boolean
}

export interface ProposeTimesRequest extends Omit<AvailabilityRequest, 'startsAt'> {
  from: string
  days: number
}

export interface ProposedTimes {
  slots: { startsAt: string }[]
}

export interface MinutesListEntry {
  id: string
  meetingId: string
  subject: string
  excerpt: string
  startsAt: string | null
  publishedAt: string | null
}

export interface AgendaListEntry {
  meetingId: string
  subject: string
  startsAt: string | null
  endsAt: string | null
  totalMinutes: number
  items: AgendaItem[]
}

export interface DashboardDay {
  date: string
  meetings: number
  minutes: number
}

export interface DashboardSummary {
  today: number
  thisWeek: number
  awaitingReply: number
  unreadMessages: number
  mentions: number
  /** Oldest day first; the fifteenth is today. */
  byDay?: DashboardDay[]
  responses?: Partial<Record<AttendeeResponse, number>>
  providers?: Partial<Record<JoinProvider, number>>
}

/** The next meeting of a conversation. */
export interface NextMeeting {
  id: string
  subject: string
  startsAt?: string | null
  endsAt?: string | null
  live: boolean
  joinProvider: JoinProvider
  joinUrl: string
}

export type UpcomingList = PagedList<UpcomingMeeting>
export type RoomList = ItemList<Room>
