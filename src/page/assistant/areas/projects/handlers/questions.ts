/*
 * Answers the project search and the status summary, each with a single call.
 */
import { callHandler, countsAt, listHandler, noArgs, searchQuery } from '../../../model/builders'
import type { SomeHandlersOf } from '../../../model/handler'
import type { PROJECTS } from '../intents'

/**
 * The summary sends no arguments and picks its four numbers by path under `counts`.
 */
export const PROJECTS_QUESTIONS = {
  'projects.projects.search': listHandler('projects.list', searchQuery),
  'projects.status.summary': callHandler(
    'projects.summary',
    noArgs,
    countsAt({
      running: 'counts.running',
      late: 'counts.late',
      onHold: 'counts.onHold',
      myOverdueTasks: 'counts.myOverdueTasks',
    }),
  ),
} satisfies SomeHandlersOf<typeof PROJECTS>
