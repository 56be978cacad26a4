/*
 * Builds the calls for bills, scans, expenses, fixed assets, cost centres and budgets. The shared
 * helpers supply the standard calls, and actions on one record, such as voiding a bill or
 * disposing of an asset, post to a path under that record's id.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function accountingSpendingEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  const { collection, scans } = shapes(transport)
  return {
    bills: {
      ...collection('/accounting/bills', ['list', 'create']),
      void: (id: Id, reason: string) => post(path`/accounting/bills/${id}/void`, { reason }),
      duplicate: (id: Id) => post(path`/accounting/bills/${id}/duplicate`),
    },
    scans: {
      ...scans('/accounting/scans'),
      detach: (id: Id) => del(path`/accounting/scans/${id}`),
    },
    expenses: collection('/accounting/expenses', ['list', 'create']),
    fixedAssets: {
      ...collection('/accounting/fixed-assets', ['list', 'create']),
      // Changes an asset with a POST to its update path; 'update' is not among the names given to
      // the collection above.
      update: (id: Id, changes: object) => post(path`/accounting/fixed-assets/${id}/update`, changes),
      schedule: (id: Id) => get(path`/accounting/fixed-assets/${id}/schedule`),
      runDepreciation: (id: Id, month: string) => post(path`/accounting/fixed-assets/${id}/depreciate`, { month }),
      // Sends through where runDepreciation sends month, to another path. Neither string is
      // checked or reformatted here.
      catchUpDepreciation: (id: Id, through: string) =>
        post(path`/accounting/fixed-assets/${id}/depreciate-through`, { through }),
      dispose: (id: Id, body: object) => post(path`/accounting/fixed-assets/${id}/dispose`, body),
    },
    costCentres: {
      list: () => get('/accounting/cost-centres'),
      ...collection('/accounting/cost-centres', ['create', 'update']),
      // Reads from the report paths and passes the query on without toQuery, so it must already be
      // a Query.
      spend: (query?: Query) => get('/accounting/reports/cost-centres', query),
      profit: (query?: Query) => get('/accounting/reports/profit-by-cost-centre', query),
    },
    budgets: {
      list: () => get('/accounting/budgets'),
      ...collection('/accounting/budgets', ['get', 'create', 'update']),
    },
  }
}
