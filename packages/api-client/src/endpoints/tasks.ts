/*
 * Turns task work into requests under /tasks: listing, reading, editing, and moving a task between
 * done and open. List filters go through toQuery before they become the query.
 */
import type { ItemList, PagedList } from '../records/list'
import type { NewTask } from '../records/platform'
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function tasksEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    list: (request: object = {}) => get<PagedList<unknown>>('/tasks', toQuery(request)),
    assignees: (request: object = {}) =>
      get<ItemList<{ id: string; displayName: string }>>('/tasks/assignees', toQuery(request)),
    get: (id: Id) => get(path`/tasks/${id}`),
    summary: () => get('/tasks/summary'),
    // The one call here with a typed body; the answer is typed with the new id alone, so read the
    // task with get for the rest.
    create: (task: NewTask) => post<{ id: string }>('/tasks', task),
    update: (id: Id, changes: object) => patch(path`/tasks/${id}`, changes),
    complete: (id: Id) => post(path`/tasks/${id}/complete`),
    reopen: (id: Id) => post(path`/tasks/${id}/reopen`),
    remove: (id: Id) => del(path`/tasks/${id}`),
    // Takes no task id, so it can't be aimed at a single task.
    runOverdueSweep: () => post('/tasks/overdue/run'),
  }
}
