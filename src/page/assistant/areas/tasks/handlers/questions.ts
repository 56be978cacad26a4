/*
 * Binds the task questions to their read calls, with the arguments fixed to the person's own tasks
 * where a list is read. In countsAt the left side names the answer value and the right side is its
 * path in the result.
 */
import { dueListHandler } from '../../../agent/due-list'
import { callHandler, countHandler, countsAt, noArgs } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { TASKS } from '../intents'

export const TASKS_QUESTIONS = {
  'tasks.overdue.list': countHandler('tasks.list', () => [{ scope: 'mine', overdue: true }]),
  'tasks.today.summary': callHandler(
    'tasks.summary',
    noArgs,
    countsAt({ dueToday: 'counts.dueToday', overdue: 'counts.overdue', open: 'counts.open' }),
  ),
  'tasks.due.list': dueListHandler('tasks.due.list', 'tasks.list', { scope: 'mine', done: 'open' }),
} satisfies SomeHandlersOf<typeof TASKS>
