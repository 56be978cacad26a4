/*
 * Builds two anonymous calls in which the token in the path is the one thing that identifies the
 * recipient.
 */
import type { Transport } from '../request'
import { path } from './path'
import { verbs } from './verbs'

export function prospectingPublicEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    unsubscribe: (token: string) => post(path`/mk/u/${token}`, undefined, { anonymous: true }),
    watch: (token: string) => get(path`/mk/v/${token}`, undefined, { anonymous: true }),
  }
}
