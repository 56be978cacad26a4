/*
 * Covers the management side of the point of sale: dashboard, reports, settings, profiles,
 * branches and chain. Branches and templates are removed by posting to a `remove` address.
 */
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function posManagementEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  return {
    dashboard: {
      summary: () => get('/pos/dashboard/summary'),
      trend: () => get('/pos/dashboard/trend'),
    },
    reports: {
      sales: (periodStart?: string, periodEnd?: string, groupBy?: string, costCentreId?: Id) =>
        get('/pos/reports/sales', { periodStart, periodEnd, groupBy, costCentreId }),
    },
    settings: {
      get: () => get('/pos/settings'),
      update: (changes: object) => patch('/pos/settings', changes),
    },
    profiles: {
      list: () => get('/pos/profiles'),
      apply: (body: object) => post('/pos/profiles/apply', body),
    },
    branches: {
      list: () => get('/pos/branches'),
      create: (body: object) => post('/pos/branches', body),
      // Changes to a branch are posted, whereas those to the settings are patched.
      update: (id: Id, changes: object) => post(path`/pos/branches/${id}`, changes),
      remove: (id: Id) => post(path`/pos/branches/${id}/remove`),
    },
    chain: {
      // Preview and apply share one address, and `mode` tells them apart. The copy is spread last,
      // so it must not hold a `mode` of its own, which would win.
      previewCopy: (copy: object) => post('/pos/chain/copy', { mode: 'preview', ...copy }),
      // Differs from the preview by its mode and by the plan hash, which the caller has to supply.
      applyCopy: (copy: object, planHash: string) => post('/pos/chain/copy', { mode: 'apply', planHash, ...copy }),
      templates: () => get('/pos/chain/templates'),
      saveTemplate: (body: object) => post('/pos/chain/templates', body),
      removeTemplate: (templateId: Id) => post(path`/pos/chain/templates/${templateId}/remove`),
      // Without a branch the query is left out entirely.
      dashboard: (branchId?: Id) => get('/pos/chain/dashboard', branchId ? { branchId } : undefined),
    },
  }
}
