/*
 * Reads the store's catalogue, desktop apps and integrations, and connects or disconnects an
 * integration by its key.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function storeEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    catalogue: () => get('/store/catalogue'),
    desktopApps: () => get('/store/desktop-apps'),
    integrationConnections: () => get('/store/integrations'),
    startConnection: (key: Id) => post(path`/store/integrations/${key}/connect`),
    // Posts to the same path as startConnection; the credentials in the body are the only
    // difference between the two requests.
    connectWithCredentials: (key: Id, credentials: object) =>
      post(path`/store/integrations/${key}/connect`, { credentials }),
    disconnectIntegration: (key: Id) => post(path`/store/integrations/${key}/disconnect`),
  }
}
