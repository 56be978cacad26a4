import { defineIntents } from '../../model/define-intents'
import { PERIOD_SLOT, QUERY_SLOT, TITLE_SLOT } from '../../model/slots'
import { TASKS_EXAMPLES } from './examples'

export const TASKS = defineIntents('tasks', TASKS_EXAMPLES, {
  'tasks.today.summary': {
    category: 'work',
    kind: 'summarize',
    permission: 'tasks.tasks.read',
    navKey: 'my-tasks',
  },
  'tasks.overdue.list': {
    category: 'work',
    kind: 'query_list',
    permission: 'tasks.tasks.read',
    navKey: 'overdue',
  },
  'tasks.tasks.create': {
    category: 'work',
    kind: 'action',
    permission: 'tasks.tasks.create',
    risk: 'sensitive',
    navKey: 'my-tasks',
    requiredSlots: [TITLE_SLOT],
    optionalSlots: [PERIOD_SLOT],
  },
  'tasks.tasks.complete': {
    category: 'work',
    kind: 'action',
    permission: 'tasks.tasks.update',
    risk: 'sensitive',
    navKey: 'my-tasks',
    optionalSlots: [QUERY_SLOT],
  },
  'tasks.due.list': {
    category: 'work',
    kind: 'query_list',
    permission: 'tasks.tasks.read',
    navKey: 'my-tasks',
    optionalSlots: [PERIOD_SLOT],
  },
})
