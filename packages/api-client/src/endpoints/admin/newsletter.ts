/*
 * Builds the calls that list, export, unsubscribe and erase newsletter subscribers.
 */
import type { Query, Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

export function adminNewsletterEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    /** Subscribers of the platform's newsletter. */
    newsletter: {
      list: (query: Query = {}) => get('/admin/newsletter/subscribers', query),
      // Takes the same kind of query as list, so a filtered list can be exported with the same
      // filters.
      exportCsv: (query: Query = {}) => get<Blob>('/admin/newsletter/subscribers/export', query, { binary: true }),
      unsubscribe: (subscriberId: Id) => post(path`/admin/newsletter/subscribers/${subscriberId}/unsubscribe`),
      // Separate from unsubscribe; neither call triggers the other here.
      erase: (subscriberId: Id) => post(path`/admin/newsletter/subscribers/${subscriberId}/erase`),
    },
  }
}
