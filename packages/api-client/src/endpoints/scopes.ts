/*
 * Maps calls about sites and scopes of the current tenant to HTTP requests through the verbs bound
 * to one transport. Sites and scopes are managed by their own ids, and a scope is then tied to
 * sites, users or groups by sending lists of ids. Nothing is kept between calls.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function scopesEndpoints(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  return {
    sites: () => get('/tenants/current/sites'),
    createSite: (body: object) => post('/tenants/current/sites', body),
    updateSite: (id: Id, changes: object) => patch(path`/tenants/current/sites/${id}`, changes),
    deleteSite: (id: Id) => del(path`/tenants/current/sites/${id}`),

    scopes: () => get('/tenants/current/scopes'),
    createScope: (body: object) => post('/tenants/current/scopes', body),
    renameScope: (id: Id, name: string) => patch(path`/tenants/current/scopes/${id}`, { name }),
    // PUT sends the whole list, unlike the PATCH that renames, so pass every site the scope should
    // hold. With sites 1 and 2 set, adding 3 means sending 1, 2 and 3.
    setScopeSites: (id: Id, siteIds: Id[]) => put(path`/tenants/current/scopes/${id}/sites`, { siteIds }),
    deleteScope: (id: Id) => del(path`/tenants/current/scopes/${id}`),

    userScopes: (userId: Id) => get(path`/tenants/current/users/${userId}/scopes`),
    setUserScopes: (userId: Id, scopeIds: Id[]) => put(path`/tenants/current/users/${userId}/scopes`, { scopeIds }),
    groupScopes: (groupId: Id) => get(path`/tenants/current/groups/${groupId}/scopes`),
    setGroupScopes: (groupId: Id, scopeIds: Id[]) => put(path`/tenants/current/groups/${groupId}/scopes`, { scopeIds }),
    // Reads under the admin path by customer id, where the other calls work on the current tenant.
    adminCustomerScopes: (customerId: Id) => get(path`/admin/customers/${customerId}/scopes`),
  }
}
