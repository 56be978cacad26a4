import type { SomeHandlersOf } from '../../../model/handler'
import type { TASKS } from '../intents'
import { createTask } from './create-task'
import { TASKS_QUESTIONS } from './questions'

export const TASKS_HANDLERS = {
  ...TASKS_QUESTIONS,
  'tasks.tasks.create': createTask,
} satisfies SomeHandlersOf<typeof TASKS>
