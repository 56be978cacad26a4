/*
 * Provides the calls for availability, room types with their pictures, and rooms. Availability is
 * read only, while the other groups extend collections with extra actions. Moving a stay to
 * another room and previewing that move share one URL and differ by a flag in the body.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelRoomsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, pictures } = shapes(transport)
  return {
    availability: {
      search: (query?: Query) => get('/hotel/availability', query),
      // The number of days is turned into text for the query, so 14 is sent as '14'.
      grid: ({ start, days }: { start: string; days: number }) =>
        get('/hotel/availability/grid', { start, days: String(days) }),
      find: (q: string) => get('/hotel/availability/grid/find', { q }),
    },
    roomTypes: {
      ...collection('/hotel/room-types', ['list', 'get', 'create', 'update', 'remove']),
      pictures: {
        ...pictures('/hotel/room-types', '/hotel/room-type-pictures'),
        // The ids are sent in the caller's order, which is the information this call exists to
        // convey.
        order: (roomTypeId: Id, ids: Id[]) => post(path`/hotel/room-types/${roomTypeId}/pictures/order`, { ids }),
        // Needs the picture id only, whereas order is addressed by room type.
        remove: (pictureId: Id) => post(path`/hotel/room-type-pictures/${pictureId}/remove`),
      },
    },
    rooms: {
      ...collection('/hotel/rooms', ['list', 'get', 'create', 'update']),
      setStatus: (id: Id, status: string) => post(path`/hotel/rooms/${id}/status`, { status }),
      generate: (body: object) => post('/hotel/rooms/generate', body),
      reassignStay: (stayId: Id, body: object) => post(path`/hotel/room-stays/${stayId}/reassign`, body),
      // The flag follows the spread, so a preview value in the body can't switch it off. Without
      // the flag this would be the same request as reassignStay.
      previewReassignStay: (stayId: Id, body: object) =>
        post(path`/hotel/room-stays/${stayId}/reassign`, { ...body, preview: true }),
    },
  }
}
