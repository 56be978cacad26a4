/*
 * Builds the calls for table service: open checks, the floor plan, kitchen routing and tickets,
 * and catering orders. A check is opened, given lines, fired and then settled or voided through
 * separate calls that share its id. State changes are mostly posts to a sub-path named after the
 * action, and the methods keep no state of their own. The HTTP verb differs between similar calls,
 * so copying a neighbour's verb can miss the route.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { membersWhere } from '../queries'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function posRestaurantEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    checks: {
      // The loose `!= null` drops both `null` and `undefined` but keeps 0, `false` and empty
      // strings. For example, `{ tableId: 4, status: null }` is sent as `{ tableId: 4 }`.
      list: (filter: Query = {}) =>
        get(
          '/pos/checks',
          membersWhere(filter, value => value != null),
        ),
      get: (id: Id) => get(path`/pos/checks/${id}`),
      open: (body: object) => post('/pos/checks', body),
      addLines: (id: Id, lines: object[]) => post(path`/pos/checks/${id}/lines`, { lines }),
      updateLine: (checkId: Id, lineId: Id, changes: object) =>
        patch(path`/pos/checks/${checkId}/lines/${lineId}`, changes),
      // A line is voided by posting a reason to its own sub-path; there is no delete call for
      // lines here.
      voidLine: (checkId: Id, lineId: Id, reason: string) =>
        post(path`/pos/checks/${checkId}/lines/${lineId}/void`, { reason }),
      fire: (id: Id, body: object = {}) => post(path`/pos/checks/${id}/fire`, body),
      move: (id: Id, tableId: Id) => post(path`/pos/checks/${id}/move`, { tableId }),
      // The first id is the check in the path and the second goes in the body: `merge(8, 12)`
      // posts `{ checkId: 12 }` to `/pos/checks/8/merge`. Swapping them addresses the other check.
      merge: (id: Id, otherCheckId: Id) => post(path`/pos/checks/${id}/merge`, { checkId: otherCheckId }),
      splitPreview: (id: Id, body: object) => post(path`/pos/checks/${id}/split-preview`, body),
      settle: (id: Id, body: object) => post(path`/pos/checks/${id}/settle`, body),
      // `void` is a reserved word, which is allowed as a property name but can't be destructured
      // into a variable of the same name.
      void: (id: Id, reason: string) => post(path`/pos/checks/${id}/void`, { reason }),
    },
    floor: {
      // The test is for truthiness, so a falsy id counts as no register and the call goes out
      // without a query.
      overview: (registerId?: Id) => get('/pos/floor', registerId ? { registerId } : undefined),
      createPlan: (body: object) => post('/pos/floor/plans', body),
      updatePlan: (planId: Id, changes: object) => patch(path`/pos/floor/plans/${planId}`, changes),
      removePlan: (planId: Id) => del(path`/pos/floor/plans/${planId}`),
      createTable: (body: object) => post('/pos/floor/tables', body),
      updateTable: (tableId: Id, changes: object) => patch(path`/pos/floor/tables/${tableId}`, changes),
      removeTable: (tableId: Id) => del(path`/pos/floor/tables/${tableId}`),
    },
    kitchen: {
      stations: (branchId?: Id) => get('/pos/kitchen/stations', branchId ? { branchId } : undefined),
      createStation: (body: object) => post('/pos/kitchen/stations', body),
      updateStation: (stationId: Id, changes: object) => patch(path`/pos/kitchen/stations/${stationId}`, changes),
      removeStation: (stationId: Id) => del(path`/pos/kitchen/stations/${stationId}`),
      roles: () => get('/pos/kitchen/roles'),
      createRole: (body: object) => post('/pos/kitchen/roles', body),
      // Roles are changed by POST, and removed by POST to `/remove`, unlike stations, which use
      // PATCH and DELETE.
      updateRole: (roleId: Id, changes: object) => post(path`/pos/kitchen/roles/${roleId}`, changes),
      removeRole: (roleId: Id) => post(path`/pos/kitchen/roles/${roleId}/remove`),
      routing: () => get('/pos/kitchen/routing'),
      // One call assigns a single role to many products; products with different roles need
      // separate calls.
      setRouting: (productIds: Id[], roleId: Id) => post('/pos/kitchen/routing', { productIds, roleId }),
      branchRoutes: (branchId?: Id) => get('/pos/kitchen/branch-routes', branchId ? { branchId } : undefined),
      setBranchRoute: (body: object) => post('/pos/kitchen/branch-routes', body),
      // Either id is enough to send a query, and the other key then stays in it as `undefined`:
      // `board(undefined, 2)` passes `{ stationId: undefined, branchId: 2 }`. With neither, no
      // query is passed.
      board: (stationId?: Id, branchId?: Id) =>
        get('/pos/kitchen/tickets', stationId || branchId ? { stationId, branchId } : undefined),
      // Moves one item, with its id in the path. `bumpTicket` has no id in its path, so its body
      // must say which ticket is meant.
      bumpItem: (itemId: Id, status: string) => post(path`/pos/kitchen/items/${itemId}/status`, { status }),
      bumpTicket: (body: object) => post('/pos/kitchen/tickets/status', body),
      orders: (branchId?: Id) => get('/pos/kitchen/orders', branchId ? { branchId } : undefined),
      collected: (orderId: Id) => post(path`/pos/kitchen/orders/${orderId}/collected`),
    },
    catering: {
      ...collection('/pos/catering-orders', ['list', 'get', 'create']),
      options: () => get('/pos/catering-orders/options'),
      // Kept out of the `collection` names above because it posts straight to the order's path.
      update: (orderId: Id, changes: object) => post(path`/pos/catering-orders/${orderId}`, changes),
      confirm: (orderId: Id) => post(path`/pos/catering-orders/${orderId}/confirm`),
      cancel: (orderId: Id, reason: string) => post(path`/pos/catering-orders/${orderId}/cancel`, { reason }),
      // Without a date an empty object is posted, not a missing body.
      deliver: (orderId: Id, deliveredOn?: string) =>
        post(path`/pos/catering-orders/${orderId}/deliver`, deliveredOn ? { deliveredOn } : {}),
      deposit: (orderId: Id, body: object) => post(path`/pos/catering-orders/${orderId}/deposits`, body),
      invoice: (orderId: Id) => post(path`/pos/catering-orders/${orderId}/invoice`),
    },
  }
}
