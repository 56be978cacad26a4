/*
 * Builds the main project calls: the project itself, its phases, board cards, milestones,
 * dependencies and groups. These sit directly on the returned object, while beneficiaries and
 * files are built by their own functions from the same transport and merged in as nested groups.
 * Apart from the list, summary, lead employee and create calls, the methods defined here take the
 * project id first, followed by the id of the part concerned.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'
import { projectBeneficiariesEndpoints } from './beneficiaries'
import { projectFilesEndpoints } from './files'

export function projectsEndpoints(transport: Transport) {
  // The two nested groups are spread last, so a method added here under the name `beneficiaries`
  // or `files` would be replaced by the group.
  const { get, post, put, patch, del } = verbs(transport)
  return {
    list: (request: object = {}) => get('/projects', toQuery(request)),
    get: (id: Id) => get(path`/projects/${id}`),
    summary: () => get('/projects/summary'),
    // An empty search counts as none and sends no query.
    leadEmployees: (search?: string) => get('/projects/lead-employees', search ? { search } : undefined),
    create: (project: object) => post('/projects', project),
    update: (id: Id, changes: object) => patch(path`/projects/${id}`, changes),
    remove: (id: Id) => del(path`/projects/${id}`),
    board: (id: Id, request: object = {}) => get(path`/projects/${id}/board`, toQuery(request)),

    phases: (id: Id) => get(path`/projects/${id}/phases`),
    createPhase: (id: Id, phase: object) => post(path`/projects/${id}/phases`, phase),
    updatePhase: (id: Id, phaseId: Id, changes: object) => patch(path`/projects/${id}/phases/${phaseId}`, changes),
    removePhase: (id: Id, phaseId: Id) => del(path`/projects/${id}/phases/${phaseId}`),

    // Cards live under `/tasks`, so a card's id is the `taskId` that the milestone and dependency
    // calls below expect.
    createCard: (id: Id, card: object) => post(path`/projects/${id}/tasks`, card),
    updateCard: (id: Id, taskId: Id, changes: object) => patch(path`/projects/${id}/tasks/${taskId}`, changes),
    moveCard: (id: Id, taskId: Id, move: object) => post(path`/projects/${id}/tasks/${taskId}/move`, move),
    removeCard: (id: Id, taskId: Id) => del(path`/projects/${id}/tasks/${taskId}`),

    milestones: (id: Id) => get(path`/projects/${id}/milestones`),
    createMilestone: (id: Id, milestone: object) => post(path`/projects/${id}/milestones`, milestone),
    updateMilestone: (id: Id, milestoneId: Id, changes: object) =>
      patch(path`/projects/${id}/milestones/${milestoneId}`, changes),
    removeMilestone: (id: Id, milestoneId: Id) => del(path`/projects/${id}/milestones/${milestoneId}`),
    // Linking sends the task in the body, while unlinking puts it in the path: `linkTask(1, 4, 9)`
    // posts `{ taskId: 9 }` to `/projects/1/milestones/4/tasks`.
    linkTask: (id: Id, milestoneId: Id, taskId: Id) =>
      post(path`/projects/${id}/milestones/${milestoneId}/tasks`, { taskId }),
    unlinkTask: (id: Id, milestoneId: Id, taskId: Id) =>
      del(path`/projects/${id}/milestones/${milestoneId}/tasks/${taskId}`),

    dependencies: (id: Id) => get(path`/projects/${id}/dependencies`),
    // Direction matters: `taskId` is the task that waits and `dependsOnTaskId` the one it waits
    // for. `removeDependency` takes them in the same order.
    addDependency: (id: Id, taskId: Id, dependsOnTaskId: Id) =>
      post(path`/projects/${id}/tasks/${taskId}/dependencies`, { dependsOnTaskId }),
    removeDependency: (id: Id, taskId: Id, dependsOnTaskId: Id) =>
      del(path`/projects/${id}/tasks/${taskId}/dependencies/${dependsOnTaskId}`),
    delivery: (id: Id) => get(path`/projects/${id}/delivery`),
    groups: (id: Id) => get(path`/projects/${id}/groups`),
    // An empty array is still sent, as `{ groupIds: [] }`, so it isn't the same as making no call.
    setGroups: (id: Id, groupIds: Id[]) => put(path`/projects/${id}/groups`, { groupIds }),

    ...projectBeneficiariesEndpoints(transport),
    ...projectFilesEndpoints(transport),
  }
}
