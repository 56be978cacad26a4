/*
 * Builds the meetings calls, grouped by area, and joins the public call and chat groups to them on
 * the same transport. Most groups turn typed arguments straight into one request and leave the
 * result to the caller. Creating a meeting can answer with a single meeting or with a series, and
 * isSeriesResult narrows that answer before its fields are read.
 */
import type { ItemList } from '../../records/list'
import type {
  AgendaItemInput,
  AgendaListEntry,
  AttendeeResponse,
  AvailabilityAnswer,
  AvailabilityRequest,
  CalendarWeek,
  CreatedMeeting,
  CreateMeetingBody,
  DashboardSummary,
  ListedActionItem,
  MeetingActionItem,
  MeetingDetail,
  MeetingsSettings,
  MinutesListEntry,
  NewActionItem,
  ProposedTimes,
  ProposeTimesRequest,
  RoomList,
  SeriesAnswer,
  UpcomingList,
  UpcomingRequest,
} from '../../records/meetings'
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'
import { chatCalls } from './chat'
import { publicCallCalls } from './public-call'

export function meetingsEndpoints(transport: Transport) {
  const { get, post, put } = verbs(transport)
  return {
    dashboard: {
      summary: () => get<DashboardSummary>('/meetings/dashboard'),
    },
    meetings: {
      upcoming: (request: UpcomingRequest = {}) => get<UpcomingList>('/meetings/upcoming', toQuery(request)),
      get: (meetingId: Id) => get<MeetingDetail>(path`/meetings/${meetingId}`),
      // The range is handed over as it is, without toQuery, because both ends are required
      // strings.
      calendar: (range: { from: string; to: string }) => get<CalendarWeek>('/meetings/calendar', range),
      // A series may hold hundreds of dates, and a second try would book them all again.
      create: (meeting: CreateMeetingBody) =>
        post<CreatedMeeting | SeriesAnswer>('/meetings', meeting, meeting.recurrence && { timeoutMs: 120_000 }),
      // Changes only the start; no end or length is sent.
      reschedule: (meetingId: Id, change: { startsAt: string }) =>
        post(path`/meetings/${meetingId}/reschedule`, change),
      // Without a reason the key is still in the body object, with undefined as its value.
      cancel: (meetingId: Id, reason?: string) => post(path`/meetings/${meetingId}/cancel`, { reason }),
      // The type leaves out needs_action, so a person can give an answer but can't go back to
      // having given none.
      respond: (meetingId: Id, answer: { response: Exclude<AttendeeResponse, 'needs_action'> }) =>
        post(path`/meetings/${meetingId}/respond`, answer),
    },
    availability: {
      at: (request: AvailabilityRequest) => get<AvailabilityAnswer>('/meetings/availability', toQuery(request)),
      proposeTimes: (request: ProposeTimesRequest) => get<ProposedTimes>('/meetings/propose-times', toQuery(request)),
    },
    rooms: {
      // The flag is either the text '1' or absent, which lets it serve as a query value without
      // conversion.
      list: (request: { includeInactive?: '1' } = {}) => get<RoomList>('/meetings/rooms', request),
    },
    agendas: {
      list: () => get<ItemList<AgendaListEntry>>('/meetings/agendas'),
    },
    minutes: {
      list: () => get<ItemList<MinutesListEntry>>('/meetings/minutes'),
      // Takes the full list of items, not one to add, so include the ones that should stay.
      setAgenda: (meetingId: Id, items: AgendaItemInput[]) => put(path`/meetings/${meetingId}/agenda`, { items }),
      save: (meetingId: Id, minutes: { body: string; presentSummary: string }) =>
        put(path`/meetings/${meetingId}/minutes`, minutes),
      // Sends no text, so changed minutes must be saved first with the call above.
      publish: (meetingId: Id) => post(path`/meetings/${meetingId}/minutes/publish`),
    },
    actionItems: {
      list: () => get<ItemList<ListedActionItem>>('/meetings/action-items'),
      // One item is sent but a list comes back, so don't read the answer as the new item.
      create: (meetingId: Id, item: NewActionItem) =>
        post<ItemList<MeetingActionItem>>(path`/meetings/${meetingId}/action-items`, item),
      // Goes by the action item's id alone, without that of its meeting.
      makeTask: (actionItemId: Id) => post(path`/meetings/action-items/${actionItemId}/task`),
    },
    settings: {
      get: () => get<MeetingsSettings>('/meetings/settings'),
      // Expects a complete settings object, so start from what get answers and change it.
      update: (settings: MeetingsSettings) => put('/meetings/settings', settings),
    },
    publicCall: publicCallCalls(transport),
    chat: chatCalls(transport),
  }
}

/** The entry stands for time taken by a meeting that the person may not see. */
export const isBusyOnly = (entry: { busy?: unknown }) => entry.busy === true

/**
 * The test is for a string seriesId: an answer where it is null or missing counts as a single
 * meeting. As a type guard it also narrows the other branch to CreatedMeeting.
 */
export const isSeriesResult = (answer: CreatedMeeting | SeriesAnswer): answer is SeriesAnswer =>
  typeof answer.seriesId === 'string'
