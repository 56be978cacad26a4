/*
 * Builds the calls for handling inbound groups: the shared resources, a board of movements, and
 * for each docket its group, names, rooms, occupants, manifests and movements. Resources and the
 * board stand outside a docket, and everything else is addressed below one. Rooms and movements
 * are in turn parents: occupants are added to a room, and resources are assigned to a movement.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function travelInboundEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    inbound: {
      resources: collection('/travel/inbound/resources', ['list', 'create', 'update']),
      // Without a date the query still holds the key, with undefined as its value.
      board: (date?: string) => get('/travel/inbound/movements', { date }),
      group: (docketId: Id) => get(path`/travel/dockets/${docketId}/inbound`),
      // Same path as `group`: the GET reads the docket's inbound group and the POST opens it.
      openGroup: (docketId: Id, body: object) => post(path`/travel/dockets/${docketId}/inbound`, body),
      receiveNames: (docketId: Id) => post(path`/travel/dockets/${docketId}/inbound/names`, {}),
      rooming: (docketId: Id) => get(path`/travel/dockets/${docketId}/inbound/rooming`),
      blockRoom: (docketId: Id, body: object) => post(path`/travel/dockets/${docketId}/inbound/rooms`, body),
      addOccupant: (docketId: Id, roomId: Id, body: object) =>
        post(path`/travel/dockets/${docketId}/inbound/rooms/${roomId}/occupants`, body),
      // Three ids lead to the occupant, in the order of the path: docket, room, occupant. A swap
      // would go unseen by the compiler, as they share one type.
      removeOccupant: (docketId: Id, roomId: Id, occupantId: Id) =>
        del(path`/travel/dockets/${docketId}/inbound/rooms/${roomId}/occupants/${occupantId}`),
      releaseRooming: (docketId: Id) => post(path`/travel/dockets/${docketId}/inbound/rooming/release`, {}),
      manifests: (docketId: Id) => get(path`/travel/dockets/${docketId}/inbound/manifests`),
      addMovement: (docketId: Id, body: object) => post(path`/travel/dockets/${docketId}/inbound/movements`, body),
      // The resource to assign is described in the body, whereas `unassign` names it by id at the
      // end of the same path.
      assign: (docketId: Id, movementId: Id, body: object) =>
        post(path`/travel/dockets/${docketId}/inbound/movements/${movementId}/resources`, body),
      unassign: (docketId: Id, movementId: Id, resourceId: Id) =>
        del(path`/travel/dockets/${docketId}/inbound/movements/${movementId}/resources/${resourceId}`),
    },
  }
}
