/*
 * Handles group and contract business: room blocks for events, contracts with their allotments and
 * rates, rooming lists, and wake-up calls with the phone system's settings. Everything hangs under
 * one `frontOffice` key, and the parts share the transport but no other state. Records that belong
 * to an event, contract or group carry the owner's id in the path. Updates here are POSTs, apart
 * from `cancelEvent`, which patches the event itself.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hotelFrontOfficeEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    frontOffice: {
      eventRoomBlocks: {
        get: (eventId: Id) => get(path`/hotel/events/${eventId}/room-block`),
        create: (eventId: Id, body: object) => post(path`/hotel/events/${eventId}/room-block`, body),
        // An event has one room block in these paths, so the event id is enough to find it.
        update: (eventId: Id, changes: object) => post(path`/hotel/events/${eventId}/room-block/update`, changes),
        release: (eventId: Id, action: string) => post(path`/hotel/events/${eventId}/room-block/release`, { action }),
        // Changes the event, not the block: the status is fixed to 'cancelled' and `roomBlock`
        // tells what is to happen to the rooms. To let rooms go and keep the event, use `release`.
        cancelEvent: (eventId: Id, roomBlock: string) =>
          patch(path`/hotel/events/${eventId}`, { status: 'cancelled', roomBlock }),
        listEvents: (request: object = {}) => get('/hotel/events', toQuery(request)),
      },
      contracts: {
        ...collection('/hotel/contracts', ['list', 'get', 'create']),
        // Written out by hand because it posts to the contract's own path; 'update' is left out of
        // the `collection` list above.
        update: (id: Id, changes: object) => post(path`/hotel/contracts/${id}`, changes),
        position: (id: Id, request: object = {}) => get(path`/hotel/contracts/${id}/position`, toQuery(request)),
        // A count of 0 is passed on as 0, because the value isn't tested first.
        tourLeaders: (id: Id, payingPax?: number) => get(path`/hotel/contracts/${id}/tour-leaders`, { payingPax }),
        focRules: (id: Id) => get(path`/hotel/contracts/${id}/foc-rules`),
        addFocRule: (id: Id, body: object) => post(path`/hotel/contracts/${id}/foc-rules`, body),
        updateFocRule: (contractId: Id, ruleId: Id, changes: object) =>
          post(path`/hotel/contracts/${contractId}/foc-rules/${ruleId}`, changes),
        quote: (id: Id, request: object) => get(path`/hotel/contracts/${id}/quote`, toQuery(request)),
        addAllotment: (id: Id, body: object) => post(path`/hotel/contracts/${id}/allotments`, body),
        // Needs both ids, as do the free-place rules and series rates: contract 4 and allotment 9
        // give `/hotel/contracts/4/allotments/9`.
        updateAllotment: (contractId: Id, allotmentId: Id, changes: object) =>
          post(path`/hotel/contracts/${contractId}/allotments/${allotmentId}`, changes),
        addSeriesRate: (id: Id, body: object) => post(path`/hotel/contracts/${id}/series-rates`, body),
        updateSeriesRate: (contractId: Id, rateId: Id, changes: object) =>
          post(path`/hotel/contracts/${contractId}/series-rates/${rateId}`, changes),
        // The id comes after `statements` here, where the other contract calls put it straight
        // after `contracts`.
        statement: (id: Id, request: object = {}) => get(path`/hotel/contracts/statements/${id}`, toQuery(request)),
      },
      roomingList: {
        // The import has three calls with separate bodies: `columns`, `preview` and `commit`.
        // Nothing is kept between them, so the caller has to pass the data again each time.
        columns: (groupId: Id, body: object) => post(path`/hotel/groups/${groupId}/rooming-list/columns`, body),
        preview: (groupId: Id, body: object) => post(path`/hotel/groups/${groupId}/rooming-list/preview`, body),
        // Posts to the bare rooming list route, so dropping `/preview` from a path turns a trial
        // into the real import.
        commit: (groupId: Id, body: object) => post(path`/hotel/groups/${groupId}/rooming-list`, body),
        imports: (groupId: Id, request: object = {}) =>
          get(path`/hotel/groups/${groupId}/rooming-list/imports`, toQuery(request)),
        importRows: (groupId: Id, importId: Id, request: object = {}) =>
          get(path`/hotel/groups/${groupId}/rooming-list/imports/${importId}`, toQuery(request)),
      },
      wakeUpCalls: {
        ...collection('/hotel/wake-up-calls', ['list', 'create']),
        status: () => get('/hotel/wake-up-calls/status'),
        createGroup: (body: object) => post('/hotel/wake-up-calls/group', body),
        // The outcome is passed on as given, while `cancel` has a route of its own.
        mark: (id: Id, outcome: string) => post(path`/hotel/wake-up-calls/${id}/mark`, { outcome }),
        cancel: (id: Id) => post(path`/hotel/wake-up-calls/${id}/cancel`),
        // Takes a batch id, not the id of a call; the two ids lead to different routes.
        cancelBatch: (batchId: Id) => post(path`/hotel/wake-up-calls/batches/${batchId}/cancel`),
        pbxSettings: () => get('/hotel/pbx/settings'),
        savePbxSettings: (body: object) => post('/hotel/pbx/settings', body),
      },
    },
  }
}
