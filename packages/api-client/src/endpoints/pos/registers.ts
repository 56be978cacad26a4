/*
 * Builds the calls that run a till: registers, shifts, favourites, status reports, the customer
 * display and no-sale records. Staff calls are mostly keyed by a register or shift id. The display
 * has two sides: `tillDisplay` manages pairings and pushes views for a register, while
 * `displayDevice` makes anonymous calls from the paired screen.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function posRegistersEndpoints(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    registers: {
      ...collection('/pos/registers', ['list', 'create', 'update', 'remove']),
      templates: () => get('/pos/registers/templates'),
      setFavourites: (id: Id, productIds: Id[]) => put(path`/pos/registers/${id}/favourites`, { productIds }),
    },
    shifts: {
      ...collection('/pos/shifts', ['list', 'get']),
      // Without a register the query object still holds the key `registerId`, with the value
      // `undefined`.
      current: (registerId?: Id) => get('/pos/shifts/current', { registerId }),
      open: (registerId: Id, openingFloat: number) => post('/pos/shifts/open', { registerId, openingFloat }),
      // Both figures are required by the type, so a till with nothing waiting has to pass 0 for
      // `unsyncedSales` explicitly.
      close: (id: Id, countedCash: number, unsyncedSales: number) =>
        post(path`/pos/shifts/${id}/close`, { countedCash, unsyncedSales }),
      cashMovements: (id: Id) => get(path`/pos/shifts/${id}/cash-movements`),
      recordCashMovement: (id: Id, body: object) => post(path`/pos/shifts/${id}/cash-movements`, body),
    },
    tillStatus: {
      list: () => get('/pos/till-status'),
      // Reports go to the register's own path, while `list` above reads the separate
      // `/pos/till-status` path.
      report: (registerId: Id, body: object) => put(path`/pos/registers/${registerId}/till-status`, body),
    },
    myFavourites: {
      get: (registerId: Id) => get(path`/pos/registers/${registerId}/my-favourites`),
      set: (registerId: Id, productIds: Id[]) => put(path`/pos/registers/${registerId}/my-favourites`, { productIds }),
      reset: (registerId: Id) => del(path`/pos/registers/${registerId}/my-favourites`),
    },
    tillDisplay: {
      createPairing: (registerId: Id) => post(path`/pos/registers/${registerId}/display-pairings`),
      pairings: (registerId: Id) => get(path`/pos/registers/${registerId}/display-pairings`),
      // Takes the id of the pairing, not of the register that `createPairing` and `pairings` use.
      revoke: (pairingId: Id) => del(path`/pos/display-pairings/${pairingId}`),
      push: (registerId: Id, view: object, locale: string) =>
        put(path`/pos/registers/${registerId}/display`, { view, locale }),
    },
    /** The customer's screen beside a register, where nobody is signed in. */
    displayDevice: {
      pair: (code: string) => post('/pos/display/pair', { code }, { anonymous: true }),
      // The token travels in a header and stays out of the URL. The `undefined` fills the query
      // position so that the options land in the third argument.
      view: (displayToken: string) =>
        get('/pos/display/view', undefined, { headers: { 'X-Display-Token': displayToken }, anonymous: true }),
    },
    noSale: {
      // Spreading `undefined` or an empty string adds no keys, so `record(3)` posts `{}`. With an
      // offline record, `offlineId` and `queuedAt` are sent together, which is why they form one
      // argument.
      record: (shiftId: Id, reason?: string, offline?: { offlineId: string; queuedAt: string }) =>
        post(path`/pos/shifts/${shiftId}/no-sale`, {
          ...(reason && { reason }),
          ...(offline && { offlineId: offline.offlineId, queuedAt: offline.queuedAt }),
        }),
    },
  }
}
