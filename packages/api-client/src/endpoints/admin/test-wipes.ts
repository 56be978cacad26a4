/*
 * Lists a customer's test wipes and restores one of them; a restore needs both ids, because the
 * wipe is addressed beneath its customer.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function adminTestWipesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    testWipes: {
      list: (customerId: Id) => get(path`/admin/customers/${customerId}/test-wipes`),
      restore: (customerId: Id, wipeId: Id, body: object) =>
        post(path`/admin/customers/${customerId}/test-wipes/${wipeId}/restore`, body),
    },
  }
}
