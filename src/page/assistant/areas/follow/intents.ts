import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT } from '../../model/slots'
import { FOLLOW_EXAMPLES } from './examples'
import { FOLLOW_SCREENS } from './screens'

const INTENTS = defineIntents('follow', FOLLOW_EXAMPLES, {
  'follow.today.summary': {
    category: 'work',
    kind: 'summarize',
    permission: 'follow.followups.read',
    navKey: 'due-today',
  },
  'follow.today.top': {
    category: 'today',
    kind: 'query_list',
    permission: 'follow.followups.read',
  },
  'follow.overdue.list': {
    category: 'work',
    kind: 'query_list',
    permission: 'follow.followups.read',
    navKey: 'overdue',
  },
  'follow.chase.invoice': {
    category: 'work',
    kind: 'action',
    permission: 'follow.followups.create',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
  },
  'follow.followups.create': {
    category: 'work',
    kind: 'action',
    permission: 'follow.followups.create',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
  },
  'follow.followups.snooze': {
    category: 'work',
    kind: 'action',
    permission: 'follow.followups.update',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
    optionalSlots: [QUERY_SLOT],
  },
  'follow.followups.close': {
    category: 'work',
    kind: 'action',
    permission: 'follow.followups.update',
    risk: 'sensitive',
    navKey: 'my-follow-ups',
    optionalSlots: [QUERY_SLOT],
  },
  'follow.report.summary': {
    category: 'work',
    kind: 'summarize',
    permission: 'follow.reports.read',
    navKey: 'reports',
  },
  'follow.escalations.list': {
    category: 'work',
    kind: 'query_list',
    permission: 'follow.escalations.read',
    navKey: 'escalations',
  },
  'follow.due.list': {
    category: 'work',
    kind: 'query_list',
    permission: 'follow.followups.read',
    navKey: 'my-follow-ups',
    optionalSlots: [PERIOD_SLOT],
  },
})

export const FOLLOW = { ...INTENTS, ...FOLLOW_SCREENS }
