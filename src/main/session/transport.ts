import type { IssuedSession } from '@velto/api-client'
import { authEndpoints } from '@velto/api-client/endpoints/auth'
import { smsEndpoints } from '@velto/api-client/endpoints/sms'
import { HttpTransport } from '@velto/api-client/http-transport'
import { NO_TOKENS, type TokenStore } from '@velto/api-client/token-store'
import { hostOfTicket } from '@velto/desktop-shared/central'
import { guardedFetch } from '@velto/desktop-shared/net-guard'
import { sessionOf, type Ticket } from '@velto/desktop-shared/sign-in-answers'
import { DEV_ORIGIN, pcName, userAgent } from '../base/launch'
import { pageConfigReader } from '../gateway/runtime-config'
import { storage } from '../state/host'

/** Where a company's server, or the central sign-in, is reached. */
const originFor = (address: string): string => DEV_ORIGIN ?? `https://${address}`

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

/** A transport without tokens: its requests neither carry the stored ones nor can they end a session. */
const anonymousAt = (address: string) => transportFor(address, undefined, NO_TOKENS)

export const signInAt = (address: string) => authEndpoints(anonymousAt(address))

export const redeemAt = (address: string, ticket: string): Promise<IssuedSession> =>
  signInAt(address).desktopSession(ticket, 'parlo', pcName).then(sessionOf)

/** Opens a session at the company that the ticket names. */
export async function spendTicket(ticket: Ticket): Promise<{ issued: IssuedSession; address: string }> {
  const address = hostOfTicket(ticket)
  return { issued: await redeemAt(address, ticket.ticket), address }
}

export const textCodeFrom = (address: string) => smsEndpoints(anonymousAt(address)).signIn.sendCode
