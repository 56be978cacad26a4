/*
 * Connects the meetings questions and screens to their API calls, with the next-meeting answer
 * shaped by its own function.
 */
import { callHandler, countsAt, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { MEETINGS } from '../intents'
import { nextMeetingAnswer } from './answers'

/**
 * A page size of 1 is enough for the next meeting, since the count is read from the result's
 * total. countsAt pairs awaiting with awaitingReply and unread with unreadMessages. The notes call
 * starts with meetingNotes, unlike the others.
 */
export const MEETINGS_QUESTIONS = {
  'meetings.actions.list': listHandler('meetings.actionItems.list', noArgs),
  'meetings.next.show': callHandler('meetings.meetings.upcoming', () => [{ pageSize: 1 }], nextMeetingAnswer),
  'meetings.today.summary': callHandler(
    'meetings.dashboard.summary',
    noArgs,
    countsAt({ today: 'today', thisWeek: 'thisWeek', awaiting: 'awaitingReply', unread: 'unreadMessages' }),
  ),

  'meetings.screen.notes': screenHandler('meetingNotes.list'),
  'meetings.screen.chat': screenHandler('meetings.chat.channels'),
  'meetings.screen.rooms': screenHandler('meetings.rooms.list'),
} satisfies SomeHandlersOf<typeof MEETINGS>
