/*
 * Declares what the assistant can be asked to do with follow-ups, and under which permission. The
 * ids used as keys tie the area together: the handler tables are checked against the type of
 * FOLLOW, and forms.ts builds its card from the same object. Adding an intent therefore also means
 * adding a handler under the same id, and one that is filled in on a card needs a form entry too.
 */
import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT } from '../../model/slots'
import { FOLLOW_EXAMPLES } from './examples'
import { FOLLOW_SCREENS } from './screens'

/**
 * The four entries of kind 'action' lead to a write and are marked 'sensitive'; the others only
 * read and carry no risk. Snooze and close accept a query slot because their plan searches the
 * open follow-ups for the one meant, while the due list accepts a period. A description tells what
 * the intent covers and may name phrases that should lead to it, so a change of wording there can
 * change which requests end up at it.
 */
const INTENTS = defineIntents('follow', FOLLOW_EXAMPLES, {
  'follow.today.summary': {
    category: 'work',
    kind: 'summarize',
    description:
      'The person\'s own chases due today and overdue, and the company\'s open chases. Trigger on "my chases today".',
    permission: 'follow.followups.read',
    navKey: 'due-today',
  },
  'follow.today.top': {
    category: 'today',
    kind: 'query_list',
    description:
      'What the person should do today: their own open follow-ups that are overdue or due today, most important first as in their home brief, the top three each with its reason. Read only.',
    permission: 'follow.followups.read',
  },
  'follow.overdue.list': {
    category: 'work',
    kind: 'query_list',
    description: 'List the person\'s own overdue chases. Trigger on "overdue follow-ups".',
    permission: 'follow.followups.read',
    navKey: 'overdue',
  },
  'follow.chase.invoice': {
    category: 'work',
    kind: 'action',
    description:
      'Raise a chase for the largest overdue customer invoice. Reads the receivables ageing first and shows what will be written. Always confirmed first.',
    permission: 'follow.followups.create',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
  },
  'follow.followups.create': {
    category: 'work',
    kind: 'action',
    description:
      'Add a follow-up to chase a customer or supplier (what, who, by when) on a card that is saved when approved. Nothing goes to them.',
    permission: 'follow.followups.create',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
  },
  'follow.followups.snooze': {
    category: 'work',
    kind: 'action',
    description:
      "Move one of the person's follow-ups, picked by subject or customer, to the next working day. Always confirmed.",
    permission: 'follow.followups.update',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
    optionalSlots: [QUERY_SLOT],
  },
  'follow.followups.close': {
    category: 'work',
    kind: 'action',
    description:
      'Close one of the person\'s follow-ups as done or not needed. Always confirmed, with it and the outcome shown. Trigger on "close the follow-up".',
    permission: 'follow.followups.update',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
    optionalSlots: [QUERY_SLOT],
  },
  'follow.report.summary': {
    category: 'work',
    kind: 'summarize',
    description: 'Every follow-up by state: open, overdue, never chased, unclaimed, resolved.',
    permission: 'follow.reports.read',
    navKey: 'reports',
  },
  'follow.escalations.list': {
    category: 'work',
    kind: 'query_list',
    description: 'Follow-ups that were chased repeatedly without a reply. Trigger on "escalations", "no reply".',
    permission: 'follow.escalations.read',
    navKey: 'escalations',
  },
  'follow.due.list': {
    category: 'work',
    kind: 'query_list',
    description:
      "The person's own open follow-ups (chases) due on a day or in a period from–to, such as tomorrow or next week; read only.",
    permission: 'follow.followups.read',
    navKey: 'my-follow-ups',
    optionalSlots: [PERIOD_SLOT],
  },
})

/**
 * On a shared id the later spread would win. The screen ids all begin with 'follow.screen.', which
 * no intent above does, so neither set replaces the other.
 */
export const FOLLOW = { ...INTENTS, ...FOLLOW_SCREENS }
