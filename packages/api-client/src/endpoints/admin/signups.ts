/*
 * Lists signups for the admin and marks them seen; markSeen takes no ids, so it cannot single out
 * one signup.
 */
import type { Query, Transport } from '../../request'
import { verbs } from '../verbs'

export function adminSignupsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    signups: {
      list: (query: Query = {}) => get('/admin/signups', query),
      markSeen: () => post('/admin/signups/seen'),
    },
  }
}
