/*
 * Builds the calls under /insight on one transport: datasets, saved views, free runs, reports,
 * dashboards and exports. Each function turns its arguments into a path, query or body and returns
 * what the verb gives back, so callers deal with ids and plain values and never with paths.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

/** A number on a report or a dashboard. */
interface Figure {
  source: string
  id: Id
  tile?: Id | null
  measure: string
}

export function insightEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    datasets: {
      list: () => get('/insight/datasets'),
    },
    /** Saved views. */
    views: {
      list: () => get('/insight/views'),
      ...collection('/insight/views', ['create', 'remove']),
      run: (id: Id) => post(path`/insight/views/${id}/run`),
    },

    run: (definition: object) => post('/insight/run', definition),

    reports: {
      list: () => get('/insight/reports'),
      result: (reportKey: Id) => get(path`/insight/reports/${reportKey}/result`),
    },

    // A null tile becomes undefined, so a figure without a tile has a single form in the query.
    // The ?? replaces just null and undefined, so a tile of 0 would still be passed on as 0.
    explain: ({ source, id, tile, measure }: Figure) =>
      get('/insight/explain', { source, id, tile: tile ?? undefined, measure }),

    dashboards: {
      list: () => get('/insight/dashboards'),
      ...collection('/insight/dashboards', ['get', 'remove']),
      create: (name: string) => post('/insight/dashboards', { name }),
      update: (id: Id, changes: object) => post(path`/insight/dashboards/${id}`, changes),
      share: (id: Id, body: object) => post(path`/insight/dashboards/${id}/shares`, body),
      pin: (id: Id, pinned: boolean) => post(path`/insight/dashboards/${id}/pin`, { pinned }),
      tileResult: (dashboardId: Id, tileId: Id) => get(path`/insight/dashboards/${dashboardId}/tiles/${tileId}/result`),
      shareOptions: () => get('/insight/share-options'),
    },

    // The answer is typed as a Blob, so binary has to be set with it. An export may take 120,000
    // ms, which is two minutes.
    export: (request: object) => post<Blob>('/insight/exports', request, { binary: true, timeoutMs: 120_000 }),
  }
}
