/*
 * Reads, starts, completes and ends a cloud connection, addressed by provider and not by an id.
 */
import type { CloudConnection, CloudProvider } from '../records/platform'
import type { Transport } from '../request'
import { path } from './path'
import { verbs } from './verbs'

export function cloudConnectionsEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    get: (provider: CloudProvider) => get<CloudConnection>(path`/cloud-connections/${provider}`),
    // The answer carries the authorizeUrl; complete is the separate call that follows.
    start: (provider: CloudProvider, parts: string[]) =>
      post<{ authorizeUrl: string }>(path`/cloud-connections/${provider}/start`, { parts }),
    complete: (provider: CloudProvider, body: object) => post(path`/cloud-connections/${provider}/complete`, body),
    // Without a part, or with an empty one, the body is {} and names no part.
    disconnect: (provider: CloudProvider, part?: string) =>
      post(path`/cloud-connections/${provider}/disconnect`, part ? { part } : {}),
  }
}
