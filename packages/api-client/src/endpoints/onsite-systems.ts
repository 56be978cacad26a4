/*
 * Manages the current tenant's on-site systems and their access tokens. Changes and removals are
 * posts too, so the end of the path says what happens.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function onsiteSystemsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    list: () => get('/tenants/current/onsite-systems'),
    create: (body: object) => post('/tenants/current/onsite-systems', body),
    update: (id: Id, changes: object) => post(path`/tenants/current/onsite-systems/${id}`, changes),
    remove: (id: Id) => post(path`/tenants/current/onsite-systems/${id}/remove`),
    test: (id: Id) => post(path`/tenants/current/onsite-systems/${id}/test`),
    tokens: (id: Id) => get(path`/tenants/current/onsite-systems/${id}/tokens`),
    // Shares its address with `tokens`; posting creates a token where getting lists them.
    mintToken: (id: Id) => post(path`/tenants/current/onsite-systems/${id}/tokens`),
    // A token is addressed within its system, so both ids are needed, in this order.
    rotateToken: (systemId: Id, tokenId: Id) =>
      post(path`/tenants/current/onsite-systems/${systemId}/tokens/${tokenId}/rotate`),
    revokeToken: (systemId: Id, tokenId: Id) =>
      post(path`/tenants/current/onsite-systems/${systemId}/tokens/${tokenId}/revoke`),
  }
}
