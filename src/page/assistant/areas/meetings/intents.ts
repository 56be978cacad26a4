/*
 * Defines the meetings requests: the next meeting, scheduling one, a summary of today and the
 * person's action items. Example phrases and screens come from neighbouring modules, and the
 * merged MEETINGS map is what the handlers are checked against.
 */
import { defineIntents } from '../../model/define-intents'
import { MEETINGS_EXAMPLES } from './examples'
import { MEETINGS_SCREENS } from './screens'

/**
 * Scheduling is the only action here and so the only entry with a risk. It declares no slots, so a
 * bare "set up a meeting" is enough to open the screen.
 */
const INTENTS = defineIntents('meetings', MEETINGS_EXAMPLES, {
  'meetings.next.show': {
    category: 'work',
    kind: 'query_list',
    description:
      'The person\'s next meeting, and how many meetings come in the next 30 days. Trigger on "my next meeting", "upcoming meetings".',
    permission: 'meetings.meetings.read',
    navKey: 'upcoming',
  },
  'meetings.meetings.create': {
    category: 'work',
    kind: 'action',
    description:
      'Schedule a meeting: opens the scheduling screen for people, time and room. Nothing is sent until the person saves. Trigger on "set up a meeting".',
    permission: 'meetings.meetings.create',
    risk: 'write',
    navKey: 'calendar',
  },
  'meetings.today.summary': {
    category: 'work',
    kind: 'summarize',
    description: 'Meetings today and this week, invitations that await a reply, and unread messages.',
    permission: 'meetings.dashboard.read',
    navKey: 'dashboard',
  },
  'meetings.actions.list': {
    category: 'work',
    kind: 'query_list',
    description:
      'The meeting action items that are assigned to the person. Trigger on "my action items", "from meetings".',
    permission: 'meetings.actions.read',
    navKey: 'upcoming',
  },
})

/**
 * Spreading the screens last is harmless, as their keys all start with "meetings.screen.".
 */
export const MEETINGS = { ...INTENTS, ...MEETINGS_SCREENS }
