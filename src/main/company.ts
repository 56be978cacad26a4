import { authEndpoints } from '@velto/api-client/endpoints/auth'
import { smsEndpoints } from '@velto/api-client/endpoints/sms'
import { HttpTransport } from '@velto/api-client/http-transport'
import { NO_TOKENS, type TokenStore } from '@velto/api-client/token-store'
import { guardedFetch } from '@velto/desktop-shared/net-guard'
import { storage } from './host'
import { DEV_ORIGIN, userAgent } from './launch'
import { pageConfigReader } from './runtime-config'

/** Where a company's server, or the central sign-in, is reached. */
export const originFor = (address: string): string => DEV_ORIGIN ?? `https://${address}`

export const pageConfigFor = pageConfigReader(originFor)

export function transportFor(
  address: string,
  onAuthExpired?: () => void,
  tokenStore: TokenStore = storage.tokens,
  deviceId = () => storage.settings.value.account?.deviceId,
): HttpTransport {
  const origin = originFor(address)
  return new HttpTransport({
    baseUrl: `${origin}/api/v1`,
    tokenStore,
    timeoutMs: 30_000,
    fetchImpl: guardedFetch(origin),
    onAuthExpired,
    headers: () => {
      const device = deviceId()
      return {
        'User-Agent': userAgent,
        'X-Velto-Client': userAgent,
        ...(device && { 'X-Velto-Device': device }),
      }
    },
  })
}

/** Holds no token: its calls neither carry the stored ones nor can they end a session. */
const anonymousAt = (address: string) => transportFor(address, undefined, NO_TOKENS)

export const signInAt = (address: string) => authEndpoints(anonymousAt(address))

export const textCodeFrom = (address: string) => smsEndpoints(anonymousAt(address)).signIn.sendCode
