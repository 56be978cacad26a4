/*
 * Sets out the follow questions that need no code of their own, by pairing each intent id with a
 * read and a ready-made handler builder. The table may be partial: the lookup, plans and form are
 * added in index.ts, where the whole is checked.
 */
import { dueListHandler } from '../../../agent/due-list'
import { callHandler, countHandler, countsAt, emptyQuery, listHandler, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import { screenHandler } from '../../../model/lists'
import type { FOLLOW } from '../intents'

/**
 * In countsAt, the left side names the answer's parameter and the right side is the dotted path to
 * it in the result. 'counts.open' therefore fills `open`, and renaming the left side changes what
 * the answer text can use.
 */
export const FOLLOW_QUESTIONS = {
  'follow.overdue.list': countHandler('follow.list', () => [{ scope: 'overdue' }]),
  'follow.escalations.list': listHandler('follow.escalations.list', emptyQuery),
  'follow.today.summary': callHandler(
    'follow.summary',
    noArgs,
    countsAt({ mineDueToday: 'counts.mineDueToday', mineOverdue: 'counts.mineOverdue', open: 'counts.open' }),
  ),
  'follow.report.summary': callHandler(
    'follow.reports.summary',
    noArgs,
    countsAt({
      open: 'totals.open',
      overdue: 'totals.overdue',
      neverChased: 'totals.neverChased',
      unclaimed: 'totals.unclaimed',
      resolved: 'totals.resolved',
    }),
  ),

  'follow.screen.allFollowUps': screenHandler('follow.list'),
  'follow.screen.reminders': screenHandler('follow.plans.list'),
  'follow.screen.rules': screenHandler('follow.rules.list'),
  'follow.screen.routing': screenHandler('follow.rotas.list'),
  'follow.screen.templates': screenHandler('follow.templates.list'),
  'follow.due.list': dueListHandler('follow.due.list', 'follow.list', { scope: 'mine', state: 'open' }),
} satisfies SomeHandlersOf<typeof FOLLOW>
