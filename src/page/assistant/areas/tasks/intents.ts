/*
 * Declares what the assistant can do with tasks: three questions and two actions, each with its
 * permission, its navigation key and the slots it takes. The handler maps are checked against the
 * type of TASKS, so an id added or renamed here has to be followed there.
 */
import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, TITLE_SLOT } from '../../model/slots'
import { TASKS_EXAMPLES } from './examples'

/**
 * Creating needs a title, while its period may be missing; the create handler then leaves out the
 * due day. Completing lists its query slot as optional, so its handler must also cope with a
 * request that names no task.
 */
export const TASKS = defineIntents('tasks', TASKS_EXAMPLES, {
  'tasks.today.summary': {
    category: 'work',
    kind: 'summarize',
    description:
      'Count the person\'s own tasks: due today, overdue and open. Trigger on "my tasks today", "my to-do list".',
    permission: 'tasks.tasks.read',
    navKey: 'my-tasks',
  },
  'tasks.overdue.list': {
    category: 'work',
    kind: 'query_list',
    description: 'List the person\'s own tasks that are overdue. Trigger on "overdue tasks".',
    permission: 'tasks.tasks.read',
    navKey: 'overdue',
  },
  'tasks.tasks.create': {
    category: 'work',
    kind: 'action',
    description:
      'Create a task for the person with the title given and, when a date is given, a due date. Always confirmed first.',
    permission: 'tasks.tasks.create',
    risk: 'sensitive',
    navKey: 'my-tasks',
    requiredSlots: [TITLE_SLOT],
    optionalSlots: [PERIOD_SLOT],
  },
  'tasks.tasks.complete': {
    category: 'work',
    kind: 'action',
    description: "Mark one of the person's open tasks done, picked by title. Always confirmed.",
    permission: 'tasks.tasks.update',
    risk: 'sensitive',
    navKey: 'my-tasks',
    optionalSlots: [QUERY_SLOT],
  },
  'tasks.due.list': {
    category: 'work',
    kind: 'query_list',
    description:
      "The person's own open tasks due on a day or in a period from–to, such as tomorrow or next week; read only.",
    permission: 'tasks.tasks.read',
    navKey: 'my-tasks',
    optionalSlots: [PERIOD_SLOT],
  },
})
