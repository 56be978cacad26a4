/*
 * Maps platform administration calls onto routes for staff accounts, the database fleet, the audit
 * log, broadcasts and reports. The factory binds get and post to the given transport once, and the
 * returned closures share that pair and keep no other state. Ids enter a route through the path
 * tag, while report, backup and audit filters pass through toQuery on their way to get.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function adminPlatformEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** The platform's own staff. */
    platformUsers: {
      list: () => get('/admin/platform-users'),
      setTier: (id: Id, tier: string) => post(path`/admin/platform-users/${id}/tier`, { tier }),
      invite: (person: object) => post('/admin/platform-users', { ...person }),
      resendInvitation: (id: Id) => post(path`/admin/platform-users/${id}/invitation`),
      setAccess: (id: Id, enabled: boolean) => post(path`/admin/platform-users/${id}/access`, { enabled }),
    },
    fleet: {
      // Both filters are dropped unless truthy, so { probe: false, limit: 0 } sends neither value,
      // and the {} default lets the call be made with no argument. Only a probing call gets the
      // 120,000 ms timeout; otherwise the options are undefined.
      health: ({ probe, limit }: { probe?: boolean; limit?: number } = {}) =>
        get(
          '/admin/fleet/health',
          { probe: probe ? true : undefined, limit: limit || undefined },
          probe ? { timeoutMs: 120_000 } : undefined,
        ),
      migrations: () => get('/admin/tenant-migrations'),
      // The undefined fills the body position so that the options land in the third argument. The
      // run is allowed 300,000 ms, five minutes.
      runMigrations: () => post('/admin/tenant-migrations/run', undefined, { timeoutMs: 300_000 }),
      pool: () => get('/admin/database-pool'),
      addPoolDatabase: (body: object) => post('/admin/database-pool', body),
      backups: (request: object = {}) => get('/admin/backups', toQuery(request)),
      restore: (tenantId: Id, body: object) =>
        post(path`/admin/tenants/${tenantId}/restore`, body, { timeoutMs: 300_000 }),
    },
    audit: {
      list: (request: object = {}) => get('/admin/audit-log', toQuery(request)),
    },
    broadcasts: {
      audience: (audience: string) => get('/admin/broadcasts/audience', { audience }),
      list: () => get('/admin/broadcasts'),
      get: (id: Id) => get(path`/admin/broadcasts/${id}`),
      request: (body: object) => post('/admin/broadcasts/request', body),
      send: (body: object) => post('/admin/broadcasts', body),
    },
    reports: {
      customer: (request: object = {}) => get('/admin/reports/customer', toQuery(request)),
      sales: (request: object = {}) => get('/admin/reports/sales', toQuery(request)),
      finance: (request: object = {}) => get('/admin/reports/finance', toQuery(request)),
      support: (request: object = {}) => get('/admin/reports/support', toQuery(request)),
      infrastructure: (request: object = {}) => get('/admin/reports/infrastructure', toQuery(request)),
    },
  }
}
