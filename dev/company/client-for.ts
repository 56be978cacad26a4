import { type ApiClient, createApiClient, HttpTransport, MemoryTokenStore } from '@velto/api-client'
import { hostOf } from './hosts'
import type { SampleCompany } from './server'
import { personByLogin, tenantById } from './sessions'

/** An API client signed in as a person, without a program around it; at their first company unless one is named. */
export function clientFor(company: SampleCompany, username: string, tenantId?: string): ApiClient {
  const person = personByLogin(username)!
  const tenant = tenantById(tenantId ?? person.tenants[0]!)!
  const { accessToken, refreshToken } = company.sessions.open(person, tenant)
  const tokenStore = new MemoryTokenStore()
  tokenStore.setTokens({ accessToken, refreshToken, expiresAt: '' })
  const headers = () => ({ 'X-Forwarded-Host': hostOf(tenant) })
  return createApiClient(new HttpTransport({ baseUrl: `${company.origin}/api/v1`, tokenStore, headers, maxRetries: 0 }))
}
