/*
 * Groups the calls for running the platform: health, fleet, customers, audit, security, mail,
 * backups, automation, signals and releases. List requests go through `toQuery`, while calls on
 * one tenant put its id in the path. Long operations set their own time-outs, from 30 seconds up
 * to five minutes. Nothing is remembered between calls, so multi-step work such as a release
 * depends on the caller passing the right id at each step.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import type { FileBytes } from './files'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function platformOpsEndpoints(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    health: () => get('/admin/health'),

    /** Close to `admin.fleet`, but with bodies and time-outs of its own. */
    fleet: {
      // A probe gets 120 seconds and a plain reading 30. Only a true `probe` is sent, as the text
      // 'true'; false becomes undefined, just like a missing one. So { probe: true, limit: 5 }
      // asks for probe 'true' and limit 5 with the longer wait.
      health: ({ probe, limit }: { probe?: boolean; limit?: number } = {}) =>
        get(
          '/admin/fleet/health',
          { probe: probe ? 'true' : undefined, limit },
          { timeoutMs: probe ? 120_000 : 30_000 },
        ),
      pool: () => get('/admin/database-pool'),
      migrations: () => get('/admin/tenant-migrations'),
      // Without an argument the body is { action: 'run' }.
      runMigrations: (action = 'run') => post('/admin/tenant-migrations/run', { action }, { timeoutMs: 30_000 }),
    },
    customers: {
      list: (request: object = {}) => get('/admin/customers', toQuery(request)),
    },
    operators: {
      list: () => get('/admin/platform-users'),
      tiers: () => get('/admin/platform-users/tiers'),
    },
    auditLog: {
      list: (request: object = {}) => get('/admin/audit-log', toQuery(request)),
      facets: () => get('/admin/audit-log/facets'),
    },
    security: {
      signIns: (request: object = {}) => get('/admin/security/sign-ins', toQuery(request)),
      supportSessions: (request: object = {}) => get('/admin/security/support-sessions', toQuery(request)),
      accessReviews: {
        // Listing and recording share one address, and the verb decides which of them happens.
        list: (request: object = {}) => get('/admin/security/access-reviews', toQuery(request)),
        record: (body: object = {}) => post('/admin/security/access-reviews', body),
      },
      operators: (request: object = {}) => get('/admin/security/operators', toQuery(request)),
    },
    mail: {
      status: () => get('/admin/mail/status'),
      failed: (request: object = {}) => get('/admin/mail/failed', toQuery(request)),
      // Retries one failed message, chosen by its id.
      retryFailed: (messageId: Id) => post(path`/admin/mail/failed/${messageId}/retry`),
    },
    backups: {
      hostingSwitch: () => get('/admin/backups/hosting'),
      // Sends the wanted state, not a toggle, so repeating the call asks for the same result.
      setHostingSwitch: (on: boolean) => post('/admin/backups/hosting', { on }),
      // Backup and restore routes hang under the tenant, not under /admin/backups as the hosting
      // switch does.
      request: (tenantId: Id) => post(path`/admin/tenants/${tenantId}/backup`, undefined, { timeoutMs: 120_000 }),
      // Uses an address of its own below `restore` and sends no body, unlike the restore itself.
      requestRestore: (tenantId: Id) => post(path`/admin/tenants/${tenantId}/restore/request`),
      restore: (tenantId: Id, body: object) =>
        post(path`/admin/tenants/${tenantId}/restore`, body, { timeoutMs: 300_000 }),
    },
    backupSchedules: {
      fleet: () => get('/admin/backup-schedules'),
      show: (tenantId: Id) => get(path`/admin/tenants/${tenantId}/backup-schedule`),
      save: (tenantId: Id, body: object) => put(path`/admin/tenants/${tenantId}/backup-schedule`, body),
      // Waits up to 300,000 ms, or five minutes, for the run.
      runNow: (tenantId: Id) =>
        post(path`/admin/tenants/${tenantId}/backup-schedule/run`, undefined, { timeoutMs: 300_000 }),
    },

    schedule: () => get('/admin/automation/schedule'),

    automation: {
      workflows: () => get('/admin/automation/workflows'),
      notifications: () => get('/admin/automation/notifications'),
    },
    signals: {
      board: () => get('/admin/signals'),
      // Looks 30 days ahead unless told otherwise.
      forecast: (days = 30) => get('/admin/signals/forecast', { days }),
    },
    /** A release is uploaded in chunks, staged, checked and then applied; the caller carries the ids. */
    release: {
      overview: () => get('/admin/release'),
      // Sends only the file's name; the bytes follow through `uploadChunk`.
      beginUpload: (filename: string) => post('/admin/release/uploads', { filename }),
      // The request holds just the upload id and the bytes, with no position, so chunks should be
      // sent one after another in file order.
      uploadChunk: (uploadId: Id, bytes: FileBytes) =>
        post(path`/admin/release/uploads/${uploadId}/chunk`, bytes, { timeoutMs: 120_000 }),
      // Still takes the upload id; the calls after it take the id of the staged release, and the
      // two must not be mixed up.
      completeUpload: (uploadId: Id) =>
        post(path`/admin/release/uploads/${uploadId}/complete`, undefined, { timeoutMs: 120_000 }),
      verify: (stagedReleaseId: Id) =>
        post(path`/admin/release/staged/${stagedReleaseId}/verify`, undefined, { timeoutMs: 120_000 }),
      preflight: (stagedReleaseId: Id) =>
        post(path`/admin/release/staged/${stagedReleaseId}/preflight`, undefined, { timeoutMs: 120_000 }),
      // Waits up to 120 seconds, as do the checks before it and the rollback.
      apply: (stagedReleaseId: Id) =>
        post(path`/admin/release/staged/${stagedReleaseId}/apply`, undefined, { timeoutMs: 120_000 }),
      rollback: (stagedReleaseId: Id) =>
        post(path`/admin/release/staged/${stagedReleaseId}/rollback`, undefined, { timeoutMs: 120_000 }),
      // Deletes the staged release itself, where its neighbours post to a step below it.
      discard: (stagedReleaseId: Id) => del(path`/admin/release/staged/${stagedReleaseId}`),
    },
  }
}
