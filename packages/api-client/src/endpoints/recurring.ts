/*
 * Builds the calls for recurring plans and the contracts made from them. Shared collection methods
 * cover listing, reading and creating, and the rest are posts to action paths or reports read by
 * date.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

export function recurringEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    plans: {
      ...collection('/accounting/recurring/plans', ['list', 'get', 'create']),
      // Updates post to an `/update` sub-path, which is why `'update'` is not among the names
      // given to `collection`.
      update: (id: Id, changes: object) => post(path`/accounting/recurring/plans/${id}/update`, changes),
      archive: (id: Id) => post(path`/accounting/recurring/plans/${id}/archive`),
    },
    contracts: {
      ...collection('/accounting/recurring/contracts', ['list', 'get', 'create']),
      update: (id: Id, changes: object) => post(path`/accounting/recurring/contracts/${id}/update`, changes),
      start: (id: Id) => post(path`/accounting/recurring/contracts/${id}/start`),
      end: (id: Id, body: object) => post(path`/accounting/recurring/contracts/${id}/end`, body),
      renew: (id: Id, body: object = {}) => post(path`/accounting/recurring/contracts/${id}/renew`, body),
      // Despite its name it posts to the contract's `/invoice` path; `invoices` below reads from
      // the plural one.
      runPeriod: (id: Id, body: object) => post(path`/accounting/recurring/contracts/${id}/invoice`, body),
      invoices: (id: Id) => get(path`/accounting/recurring/contracts/${id}/invoices`),
      due: (on?: string) => get('/accounting/recurring/contracts/due', { on }),
      // Both values are optional, and an omitted one stays in the query object as `undefined`.
      renewals: (on?: string, windowDays?: number) =>
        get('/accounting/recurring/contracts/renewals', { on, windowDays }),
      churn: (from?: string, to?: string) => get('/accounting/recurring/contracts/churn', { from, to }),
    },
  }
}
