/*
 * Handles the till's lock, its pairing with stations and the users' PINs. The state and the
 * unlocking are requested anonymously, but locking is not. PINs have two routes: `pins` names a
 * user by id, while `myPin` names nobody.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import type { Paging } from './queries'
import { verbs } from './verbs'

export function posTillEndpoints(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    /** The till's lock. */
    device: {
      // The undefined stands for the query, so that `anonymous` lands in the options.
      state: () => get('/pos/till/device', undefined, { anonymous: true }),
      unlock: (userId: Id, pin: string) => post('/pos/till/unlock', { userId, pin }, { anonymous: true }),
      lock: (reason: string) => post('/pos/till/lock', { reason }),
    },
    stations: {
      pair: (body: object) => post('/pos/till/pair', body),
      list: () => get('/pos/stations'),
      unpair: (stationId: Id) => del(path`/pos/stations/${stationId}`),
    },
    /** The till users' PINs, by user. */
    pins: {
      // Leaves out empty values and turns numbers into text: { page: 2, pageSize: 0 } becomes {
      // page: '2' }. Page 0 would be dropped as well.
      list: ({ page, pageSize, search }: Paging & { search?: string } = {}) =>
        get('/pos/till/pins', {
          ...(page && { page: String(page) }),
          ...(pageSize && { pageSize: String(pageSize) }),
          ...(search && { search }),
        }),
      set: (userId: Id, pin: string) => put(path`/pos/till/pins/${userId}`, { pin }),
      clear: (userId: Id) => del(path`/pos/till/pins/${userId}`),
    },
    /** The signed-in user's own PIN. */
    myPin: {
      get: () => get('/pos/till/pin'),
      set: (pin: string) => put('/pos/till/pin', { pin }),
      clear: () => del('/pos/till/pin'),
    },
  }
}
