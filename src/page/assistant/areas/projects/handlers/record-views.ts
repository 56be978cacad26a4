/*
 * Answers questions about one named project, such as its sprints or its team. Each view first
 * looks the project up in the project list and then reads the wanted part by its id.
 */
import type { SomeHandlersOf } from '../../../model/handler'
import type { ReadKey } from '../../../model/read-keys'
import { type RecordView, recordViewLookup } from '../../../words/find-records'
import type { PROJECTS } from '../intents'

const PROJECTS_FIND = { call: 'projects.list' } as const

/**
 * Shares one find step among the views, so they differ only in the call that reads. That call gets
 * the found id as its sole argument.
 */
const recordView = (call: ReadKey): RecordView => ({ find: PROJECTS_FIND, read: { call, args: id => [id] } })

/**
 * Board and tasks use the same read, `projects.board`.
 */
export const PROJECT_VIEWS = {
  'projects.record.board': recordViewLookup(recordView('projects.board')),
  'projects.record.tasks': recordViewLookup(recordView('projects.board')),
  'projects.record.backlog': recordViewLookup(recordView('projectPlanning.planning.backlog')),
  'projects.record.sprints': recordViewLookup(recordView('projectPlanning.planning.sprints')),
  'projects.record.milestones': recordViewLookup(recordView('projects.milestones')),
  'projects.record.timeline': recordViewLookup(recordView('projectPlanning.planning.schedule')),
  'projects.record.velocity': recordViewLookup(recordView('projectPlanning.planning.velocity')),
  'projects.record.baselines': recordViewLookup(recordView('projectPlanning.planning.baselines')),
  'projects.record.team': recordViewLookup(recordView('projects.groups')),
} satisfies SomeHandlersOf<typeof PROJECTS>
