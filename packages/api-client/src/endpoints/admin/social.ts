/*
 * Covers the life of a planned social post, from draft and approval to being marked as published,
 * plus the launch calendar. Each step is its own POST to a route under the post's id, and the
 * order of steps is not checked here.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { membersWhere } from '../queries'
import { verbs } from '../verbs'

export function adminSocialEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** The platform's planned social posts. */
    social: {
      // The test passes only non-empty strings: 'draft' is kept, while '' and the number 2 are
      // rejected. A numeric filter must therefore be given as text.
      list: (filter: Query = {}) =>
        get(
          '/admin/social/posts',
          membersWhere(filter, value => typeof value === 'string' && value !== ''),
        ),
      get: (postId: Id) => get(path`/admin/social/posts/${postId}`),
      create: (body: object) => post('/admin/social/posts', body),
      update: (postId: Id, changes: object) => post(path`/admin/social/posts/${postId}/update`, changes),
      approve: (postId: Id) => post(path`/admin/social/posts/${postId}/approve`),
      unapprove: (postId: Id) => post(path`/admin/social/posts/${postId}/unapprove`),
      // The null default matters because JSON keeps null but drops undefined, so publicUrl is
      // still present in the body when no address is given.
      markPublished: (id: Id, network: string, publicUrl: string | null = null) =>
        post(path`/admin/social/posts/${id}/published`, { network, publicUrl }),
      duplicate: (id: Id, plannedAt: string | null = null, zone: string | null = null) =>
        post(path`/admin/social/posts/${id}/duplicate`, { plannedAt, zone }),
      // The zone is named plannedZone here but zone in duplicate; the two bodies are not
      // interchangeable.
      reschedule: (id: Id, plannedAt: string, plannedZone: string | null = null) =>
        post(path`/admin/social/posts/${id}/reschedule`, { plannedAt, plannedZone }),
      remove: (postId: Id) => post(path`/admin/social/posts/${postId}/delete`),
      launchCalendar: {
        facts: () => get('/admin/social/launch-calendar'),
        import: (body: object) => post('/admin/social/launch-calendar/import', body),
      },
      aiDraft: (body: object) => post('/admin/social/ai-draft', body, { timeoutMs: 120_000 }),
    },
  }
}
