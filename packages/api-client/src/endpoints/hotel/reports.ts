/*
 * Gathers the dashboard, financial, night audit, reporting and report builder calls. Fixed reports
 * are run by key, while the builder runs either a definition sent along or a saved one addressed
 * by id. Some reads take a ready Query and pass it on untouched, and others take a looser object
 * that toQuery converts first.
 */
import type { Query, Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function hotelReportsEndpoints(transport: Transport) {
  const { get, post, del } = verbs(transport)
  return {
    dashboard: {
      summary: () => get('/hotel/dashboard/summary'),
      trend: () => get('/hotel/dashboard/trend'),
    },
    financial: {
      transactions: (request: object = {}) => get('/hotel/financial/transactions', toQuery(request)),
      // The query is passed on as it stands, so it must already have the Query shape, unlike the
      // request of transactions.
      summary: (query?: Query) => get('/hotel/financial/summary', query),
    },
    /** The night audit. */
    auditing: {
      current: () => get('/hotel/auditing/current'),
      list: (request: object = {}) => get('/hotel/auditing/runs', toQuery(request)),
      // The caller names the status to move to; it is not worked out here.
      advance: (runId: Id, status: string) => post(path`/hotel/auditing/runs/${runId}/advance`, { status }),
      start: () => post('/hotel/auditing/runs'),
    },
    reporting: {
      definitions: () => get('/hotel/reporting/definitions'),
      run: (reportKey: Id, query?: Query) => get(path`/hotel/reporting/${reportKey}`, query),
    },
    reportBuilder: {
      catalogue: () => get('/hotel/report-builder/catalogue'),
      saved: () => get('/hotel/report-builder/saved'),
      save: (body: object) => post('/hotel/report-builder/saved', body),
      remove: (reportId: Id) => del(path`/hotel/report-builder/saved/${reportId}`),
      // The definition fills the POST body, so the query has to travel in the options argument.
      run: (definition: object, query?: Query) => post('/hotel/report-builder/run', definition, { query }),
      // The id stands for the definition, which is why a GET without a body is enough.
      runSaved: (reportId: Id, query?: Query) => get(path`/hotel/report-builder/saved/${reportId}/run`, query),
    },
  }
}
