import { endedDetailFrom } from './errors'
import type { EndedDetail } from './errors'
import { exchange, textOf } from './exchange'
import type { FetchLike } from './exchange'
import { declaresJson, parseRecord } from './json'
import { jwtLifetimeMs } from './jwt'
import type { RequestSpec } from './request'
import type { TokenStore } from './token-store'

/**
 * "refused": the server said no to the refresh token, or there is none. "unavailable": no usable answer, so the
 * tokens stay and the next request simply tries again.
 */
export type RenewalOutcome = 'refreshed' | 'refused' | 'unavailable'

export interface RenewalOptions {
  baseUrl: string
  store: TokenStore
  send: FetchLike
  headers: () => Record<string, string>
  now: () => number
  retryDelaysMs: number[]
  timeoutMs: number
  renewBeforeExpiryMs: number
  minGapMs: number
}

/** Statuses with which the server can refuse a renewal. */
const REFRESH_REFUSED = new Set([400, 401, 403, 422])

export const sleep = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))

/** Keeps one transport's access token fresh, with one renewal at a time for all who wait. */
export class SessionRenewal {
  /** Why the last renewal was refused. */
  refusalDetail: EndedDetail | undefined
  readonly #options: RenewalOptions
  #refreshInFlight: Promise<RenewalOutcome> | undefined
  #lastOutcome: RenewalOutcome | undefined
  #lastRefreshedAt: number | undefined
  /** The access token being timed, and when this transport first saw it. */
  #heldToken: string | undefined
  #heldSince = 0

  constructor(options: RenewalOptions) {
    this.#options = options
  }

  refreshOnce(cause: RequestSpec): Promise<RenewalOutcome> {
    this.#refreshInFlight ??= this.#refresh(cause).finally(() => {
      this.#refreshInFlight = undefined
    })
    return this.#refreshInFlight
  }

  async settled(): Promise<void> {
    await this.#refreshInFlight
  }

  async expiresSoon(): Promise<boolean> {
    const left = this.#msUntilExpiry(await this.#options.store.getAccessToken())
    if (left === undefined || left > this.#options.renewBeforeExpiryMs) return false
    return (await this.#options.store.getRefreshToken()) !== null
  }

  renewedWithin(ms: number): boolean {
    return this.#lastRefreshedAt !== undefined && this.#options.now() - this.#lastRefreshedAt < ms
  }

  /** A 401 for a fresh, just renewed token is about the request, not about expiry. */
  async recentlyRenewedAndFresh(): Promise<boolean> {
    if (!this.renewedWithin(this.#options.minGapMs)) return false
    const left = this.#msUntilExpiry(await this.#options.store.getAccessToken())
    return left !== undefined && left > this.#options.renewBeforeExpiryMs
  }

  /** Counted from when the token was first seen here: the device's clock may differ from the server's. */
  #msUntilExpiry(token: string | null): number | undefined {
    const lifetime = token === null ? undefined : jwtLifetimeMs(token)
    if (token === null || lifetime === undefined) return undefined
    if (this.#heldToken !== token) {
      this.#heldToken = token
      this.#heldSince = this.#options.now()
    }
    return this.#heldSince + lifetime - this.#options.now()
  }

  async #refresh(cause: RequestSpec): Promise<RenewalOutcome> {
    const { store, now } = this.#options
    this.refusalDetail = undefined
    this.#lastOutcome = undefined
    const run = async () => (await this.#refreshWithRetry(cause)) === 'refreshed'
    try {
      if (await (store.exclusiveRefresh ? store.exclusiveRefresh(run) : run())) {
        this.#lastRefreshedAt = now()
        return 'refreshed'
      }
      return this.#lastOutcome === 'unavailable' ? 'unavailable' : 'refused'
    } catch {
      return this.#lastOutcome ?? 'unavailable'
    }
  }

  /**
   * Presents the same token each time: the server accepts one that it has just rotated once more, so a lost
   * answer does not cost the session.
   */
  async #refreshWithRetry(cause: RequestSpec): Promise<RenewalOutcome> {
    const { store, retryDelaysMs } = this.#options
    const presented = await store.getRefreshToken()
    for (const delay of retryDelaysMs) {
      const outcome = await this.#tryRefresh(cause, presented)
      if (outcome !== 'unavailable' || store.isDropped?.()) return outcome
      await sleep(delay)
    }
    return this.#tryRefresh(cause, presented)
  }

  async #tryRefresh(cause: RequestSpec, presented: string | null): Promise<RenewalOutcome> {
    this.#lastOutcome = await this.#doRefresh(cause, presented).catch(() => 'unavailable' as const)
    return this.#lastOutcome
  }

  async #doRefresh(cause: RequestSpec, presented: string | null, adopting = false): Promise<RenewalOutcome> {
    const { baseUrl, store, send, headers, timeoutMs } = this.#options
    if (presented === null) return 'refused'
    if (store.isDropped?.()) return 'unavailable'
    const init = {
      method: 'POST',
      headers: { ...headers(), 'Content-Type': 'application/json', Accept: 'application/json' },
      // The server logs which request asked; its query and body stay out of that log.
      body: JSON.stringify({ refreshToken: presented, cause: `${cause.method} ${cause.path}` }),
      credentials: 'same-origin' as const,
    }
    const answer = await exchange(send, `${baseUrl}/auth/refresh`, init, { timeoutMs })
    const body = parseRecord(textOf(answer))

    if (REFRESH_REFUSED.has(answer.status)) {
      // A proxy's own error page must not end anybody's session.
      if (!declaresJson(answer.contentType) || typeof body.code !== 'string') return 'unavailable'
      this.refusalDetail = endedDetailFrom(body)
      const stored = await store.getRefreshToken()
      if (stored !== null && stored !== presented) {
        return adopting ? 'unavailable' : this.#doRefresh(cause, stored, true)
      }
      await store.clear()
      return 'refused'
    }
    const { accessToken, refreshToken, expiresAt } = body
    if (!answer.ok || typeof accessToken !== 'string' || typeof refreshToken !== 'string') return 'unavailable'
    await store.setTokens({ accessToken, refreshToken, expiresAt: typeof expiresAt === 'string' ? expiresAt : '' })
    this.#msUntilExpiry(accessToken)
    return 'refreshed'
  }
}
