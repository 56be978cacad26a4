/*
 * Posts an application to become a partner, sent as an anonymous request.
 */
import type { Transport } from '../request'
import { verbs } from './verbs'

export function partnersEndpoints(transport: Transport) {
  const { post } = verbs(transport)
  return {
    apply: (application: object) => post('/partners/applications', application, { anonymous: true }),
  }
}
