import { type ApiClient, createApiClient, HttpTransport, MemoryTokenStore } from '@velto/api-client'
import { PEOPLE, TENANTS } from './people'
import type { SampleCompany } from './server'

/** What a person who is signed in at Aldervane can ask, without a program around it. */
export function clientFor(company: SampleCompany, username: string): ApiClient {
  const person = PEOPLE.find(entry => entry.username === username)!
  const { accessToken, refreshToken } = company.sessions.open(person, TENANTS[0]!)
  const tokenStore = new MemoryTokenStore()
  tokenStore.setTokens({ accessToken, refreshToken, expiresAt: '' })
  return createApiClient(new HttpTransport({ baseUrl: `${company.origin}/api/v1`, tokenStore, maxRetries: 0 }))
}
