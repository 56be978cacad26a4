import { authEndpoints } from '@velto/api-client/endpoints/auth'
import { HttpTransport } from '@velto/api-client/http-transport'
import { NO_TOKENS, type TokenStore, TokenView } from '@velto/api-client/token-store'
import { guardedFetch } from '@velto/desktop-shared/net-guard'
import { host, storage } from './host'
import { DEV_ORIGIN, userAgent } from './launch'
import { pageConfigReader } from './runtime-config'

/** Where a company's server, or the central sign-in, is reached. */
export const originFor = (address: string): string => DEV_ORIGIN ?? `https://${address}`

export const pageConfigFor = pageConfigReader(originFor)

export function transportFor(
  address: string,
  onAuthExpired?: () => void,
  tokenStore: TokenStore = storage.tokens,
): HttpTransport {
  const origin = originFor(address)
  return new HttpTransport({
    baseUrl: `${origin}/api/v1`,
    tokenStore,
    timeoutMs: 30_000,
    fetchImpl: guardedFetch(origin),
    onAuthExpired,
    headers: () => {
      const { account } = storage.settings.value
      return {
        'User-Agent': userAgent,
        'X-Velto-Client': userAgent,
        ...(account && { 'X-Velto-Device': account.deviceId }),
      }
    },
  })
}

/** The calls of a sign-in: they carry no stored token and can't end a session. */
export const signInAt = (address: string) => authEndpoints(transportFor(address, undefined, NO_TOKENS))

/** Works for the company at this address from now on, in the name of the stored session. */
export function enterCompany(address: string): void {
  host.companyTokens = new TokenView(storage.tokens)
  host.companyTransport = transportFor(address, undefined, host.companyTokens)
}
