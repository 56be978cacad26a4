/*
 * Manages the current tenant's API keys and reads the documentation that goes with them. Rotating
 * and revoking are POSTs on a key's id.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function apiKeysEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    list: () => get('/tenants/current/api-keys'),
    create: (body: object) => post('/tenants/current/api-keys', body),
    rotate: (id: Id) => post(path`/tenants/current/api-keys/${id}/rotate`),
    revoke: (id: Id) => post(path`/tenants/current/api-keys/${id}/revoke`),
    // Without a keyId the query is undefined but the 60,000 ms limit still applies, since the
    // options come third.
    reference: (keyId?: Id) =>
      get('/tenants/current/api-keys/reference', keyId ? { keyId } : undefined, { timeoutMs: 60_000 }),
    openapi: (keyId?: Id) =>
      get('/tenants/current/api-keys/openapi', keyId ? { keyId } : undefined, { timeoutMs: 60_000 }),
    describe: (name: string) => get('/tenants/current/api-keys/describe', { name }),
  }
}
