/*
 * Covers social posts: five basic calls from collection, spread at the top level, and posts that
 * approve, mark, copy, reschedule or draft one. Optional values default to null, so their keys
 * stay in the body when the caller gives none.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { shapes } from './shapes'
import { verbs } from './verbs'

export function marketingSocialEndpoints(transport: Transport) {
  const { post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    ...collection('/marketing/social/posts', ['list', 'get', 'create', 'update', 'remove']),
    approve: (id: Id) => post(path`/marketing/social/posts/${id}/approve`, {}),
    unapprove: (id: Id) => post(path`/marketing/social/posts/${id}/unapprove`, {}),
    markPublished: (id: Id, network: string, publicUrl: string | null = null) =>
      post(path`/marketing/social/posts/${id}/published`, { network, publicUrl }),
    duplicate: (id: Id, plannedAt: string | null = null) =>
      post(path`/marketing/social/posts/${id}/duplicate`, { plannedAt }),
    // The time and its zone are sent as two values; leaving the zone out posts plannedZone: null.
    reschedule: (id: Id, plannedAt: string, plannedZone: string | null = null) =>
      post(path`/marketing/social/posts/${id}/reschedule`, { plannedAt, plannedZone }),
    draft: (body: object) => post('/marketing/social/draft', body),
  }
}
