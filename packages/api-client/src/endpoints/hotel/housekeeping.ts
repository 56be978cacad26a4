/*
 * Groups the calls for cleaning tasks, room status, task sheets, maintenance, lost property and
 * security. The housekeeping group is written out by hand because its routes go beyond plain
 * records, while the other three groups come straight from collection with a list of wanted
 * operations. Reads turn their filters into a query through toQuery, and changes are sent as POST
 * bodies.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelHousekeepingEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    housekeeping: {
      tasks: (request: object = {}) => get('/hotel/housekeeping/tasks', toQuery(request)),
      createTask: (body: object) => post('/hotel/housekeeping/tasks', body),
      // Takes a bare status and wraps it, unlike setRoomStatus, which sends the caller's object
      // unchanged.
      setTaskStatus: (taskId: Id, status: string) => post(path`/hotel/housekeeping/tasks/${taskId}/status`, { status }),
      board: (request: object = {}) => get('/hotel/housekeeping/rooms', toQuery(request)),
      setRoomStatus: (roomId: Id, body: object) => post(path`/hotel/housekeeping/rooms/${roomId}/status`, body),
      // No room id appears in this URL, so the body has to say which rooms are meant.
      setRoomStatuses: (body: object) => post('/hotel/housekeeping/rooms/bulk-status', body),
      taskSheets: (request: object = {}) => get('/hotel/housekeeping/task-sheets', toQuery(request)),
      generateTaskSheets: (body: object) => post('/hotel/housekeeping/task-sheets', body),
    },
    maintenance: collection('/hotel/maintenance', ['list', 'get', 'create', 'update']),
    lostFound: collection('/hotel/lost-found', ['list', 'create', 'update']),
    security: collection('/hotel/security', ['list', 'create', 'update']),
  }
}
