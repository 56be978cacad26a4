/*
 * Joins the question handlers with the two task actions, and the satisfies check ties the keys to
 * the intents in TASKS.
 */
import type { HandlersOf } from '../../../model/handler'
import type { TASKS } from '../intents'
import { completeTask } from './complete-task'
import { createTask } from './create-task'
import { TASKS_QUESTIONS } from './questions'

export const TASKS_HANDLERS = {
  ...TASKS_QUESTIONS,
  'tasks.tasks.complete': completeTask,
  'tasks.tasks.create': createTask,
} satisfies HandlersOf<typeof TASKS>
