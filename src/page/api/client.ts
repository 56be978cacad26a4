import type { ApiClient } from '@velto/api-client'

let client: ApiClient | undefined

/** Called once, before the page renders anything. */
export function initClient(created: ApiClient): ApiClient {
  client = created
  return created
}

export function getClient(): ApiClient {
  if (!client) throw new Error('API client used before initClient() ran.')
  return client
}
