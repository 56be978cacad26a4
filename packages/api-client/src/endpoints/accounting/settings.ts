/*
 * Builds the calls for the accounting settings, including the retained earnings account, and for
 * the businesses of the group.
 */
import type { Transport } from '../../request'
import type { Id } from '../path'
import { verbs } from '../verbs'

export function accountingSettingsEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  return {
    settings: {
      get: () => get('/accounting/settings'),
      update: (changes: object) => patch('/accounting/settings', changes),
      retainedEarnings: () => get('/accounting/settings/retained-earnings'),
      // Passes confirm on as given: when it is left out, the body object holds confirm as
      // undefined, not false.
      nominateRetainedEarnings: (accountId: Id, confirm?: boolean) =>
        post('/accounting/settings/retained-earnings', { accountId, confirm }),
    },
    /** The businesses of the company group. */
    group: {
      businesses: () => get('/tenants/current/businesses'),
      accounting: () => get('/tenants/current/businesses/accounting'),
    },
  }
}
