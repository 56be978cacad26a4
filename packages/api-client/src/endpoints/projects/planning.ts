/*
 * Builds the planning calls and nests them under one `planning` key. Sprint and baseline calls
 * address their record beneath a project, whereas estimates and schedules are written on the task
 * itself. The settings calls take no project id, so they aren't tied to one project.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/** Sprints, estimates, baselines and the schedule of a project. */
export function projectPlanningEndpoints(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  return {
    planning: {
      settings: () => get('/projects/settings/planning'),
      updateSettings: (changes: object) => patch('/projects/settings/planning', changes),
      // A different resource from `settings` above: this pair works on `/projects/settings`, the
      // other on `/projects/settings/planning`.
      settingsSection: () => get('/projects/settings'),
      updateSettingsSection: (changes: object) => patch('/projects/settings', changes),

      sprints: (id: Id) => get(path`/projects/${id}/sprints`),
      sprint: (id: Id, sprintId: Id) => get(path`/projects/${id}/sprints/${sprintId}`),
      createSprint: (id: Id, sprint: object) => post(path`/projects/${id}/sprints`, sprint),
      updateSprint: (id: Id, sprintId: Id, changes: object) =>
        patch(path`/projects/${id}/sprints/${sprintId}`, changes),
      removeSprint: (id: Id, sprintId: Id) => del(path`/projects/${id}/sprints/${sprintId}`),
      startSprint: (id: Id, sprintId: Id) => post(path`/projects/${id}/sprints/${sprintId}/start`),
      // With no body given, `undefined` is passed on, unlike `captureBaseline`, which falls back
      // to an empty object.
      closeSprint: (id: Id, sprintId: Id, body?: object) => post(path`/projects/${id}/sprints/${sprintId}/close`, body),
      // The path ends at `/tasks` without a task id, so `item` has to say which task is added.
      // Later changes and removal name the task in the path.
      addTask: (id: Id, sprintId: Id, item: object) => post(path`/projects/${id}/sprints/${sprintId}/tasks`, item),
      updateItem: (id: Id, sprintId: Id, taskId: Id, changes: object) =>
        patch(path`/projects/${id}/sprints/${sprintId}/tasks/${taskId}`, changes),
      removeTask: (id: Id, sprintId: Id, taskId: Id) => del(path`/projects/${id}/sprints/${sprintId}/tasks/${taskId}`),

      backlog: (id: Id, request: object = {}) => get(path`/projects/${id}/backlog`, toQuery(request)),
      // Addressed through the task and not a sprint, so an estimate can be set for a task that is
      // still in the backlog.
      setEstimate: (id: Id, taskId: Id, estimate: object) =>
        patch(path`/projects/${id}/tasks/${taskId}/estimate`, estimate),
      velocity: (id: Id) => get(path`/projects/${id}/velocity`),

      baselines: (id: Id) => get(path`/projects/${id}/baselines`),
      captureBaseline: (id: Id, body: object = {}) => post(path`/projects/${id}/baselines`, body),
      baseline: (id: Id, baselineId: Id) => get(path`/projects/${id}/baselines/${baselineId}`),

      plan: (id: Id) => get(path`/projects/${id}/plan`),
      schedule: (id: Id) => get(path`/projects/${id}/schedule`),
      // Writes the schedule of one task, while `schedule` above reads from the project's path.
      // `removeSchedule` deletes at the same task path.
      putSchedule: (id: Id, taskId: Id, schedule: object) =>
        put(path`/projects/${id}/tasks/${taskId}/schedule`, schedule),
      removeSchedule: (id: Id, taskId: Id) => del(path`/projects/${id}/tasks/${taskId}/schedule`),
    },
  }
}
