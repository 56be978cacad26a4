import { isRecord } from './json'
import { jwtClaims, jwtSubject } from './jwt'
import { leaseOf, lockOf } from './tab-lock'
import type { Exclusively } from './tab-lock'
import type { TokenSet, TokenStore } from './token-store'

const REFRESH_KEY = 'velto.refresh'
const EXPIRES_KEY = 'velto.expires'
const SUBJECT_KEY = 'velto.refresh.sub'

type TokenBroadcast =
  | { type: 'rotated'; accessToken: string; refreshToken?: string; expiresAt: string | null }
  | { type: 'signedOut'; subject: string | null }

interface Renewal {
  /** The person whose tokens are being renewed. */
  renewingAs: string | null
  signedInDuringRenewal: boolean
  /** The tokens that the renewal returned, when they belong to another person. */
  foreignAccess: TokenSet | null
}

export interface CrossTabOptions {
  storage?: Storage | null
  locks?: LockManager | null
  channel?: BroadcastChannel | null
  /** How long to wait for the tokens of another tab that has just renewed. */
  broadcastWaitMs?: number
  leaseTtlMs?: number
  leasePollMs?: number
  tabId?: string
}

/**
 * Tokens of a page that holds them itself. The refresh token is shared by every tab and good for one renewal: two
 * tabs that present it at once look like a theft to the server, so renewals take turns and tell the others.
 */
export class CrossTabTokenStore implements TokenStore {
  readonly #storage: Storage | null
  readonly #channel: BroadcastChannel | null
  readonly #exclusively: Exclusively
  readonly #broadcastWaitMs: number
  #access: string | null = null
  /** The refresh token that belongs with the held access token. */
  #pairedRefresh: string | null
  #subject: string | null
  /** In-memory fallback for when the storage can't be written. */
  #memoryRefresh: string | null = null
  #supportToken: string | null = null
  #renewal: Renewal | null = null
  readonly #rotationWaiters = new Set<() => void>()
  readonly #signedOutListeners = new Set<() => void>()

  constructor(options: CrossTabOptions = {}) {
    this.#storage = options.storage === undefined ? reachableStorage() : options.storage
    this.#channel = options.channel === undefined ? openChannel() : options.channel
    this.#broadcastWaitMs = options.broadcastWaitMs ?? 1500
    const locks = options.locks === undefined ? globalThis.navigator?.locks : options.locks
    this.#exclusively = locks
      ? lockOf(locks)
      : leaseOf({
          storage: this.#storage,
          tabId: options.tabId ?? newTabId(),
          ttlMs: options.leaseTtlMs ?? 90_000,
          pollMs: options.leasePollMs ?? 50,
        })
    this.#pairedRefresh = this.#read(REFRESH_KEY)
    this.#subject = this.#read(SUBJECT_KEY)
    this.#channel?.addEventListener('message', ({ data }: MessageEvent<unknown>) => this.#receive(data))
  }

  getAccessToken(): string | null {
    return this.#supportToken ?? this.#access
  }

  getRefreshToken(): string | null {
    return this.isSupportSession() ? null : (this.#read(REFRESH_KEY) ?? this.#memoryRefresh)
  }

  isSupportSession(): boolean {
    return this.#supportToken !== null
  }

  setSupportToken(token: string): void {
    this.#supportToken = token
    this.#access = null
    this.#pairedRefresh = null
    this.#removeStored()
  }

  signIn(tokens: TokenSet): void {
    if (this.#renewal) this.#renewal.signedInDuringRenewal = true
    this.#adopt(tokens)
    this.#store(tokens)
  }

  /** Stores a renewal's tokens. They never replace a sign-in made meanwhile, unless they continue it. */
  setTokens(tokens: TokenSet): void {
    const subject = jwtSubject(tokens.accessToken) ?? null
    if (this.#renewal?.signedInDuringRenewal) {
      const sameFamily = jwtClaims(tokens.accessToken).fid === jwtClaims(this.#access).fid
      if (subject !== this.#subject || !sameFamily) return
    } else if (this.#renewal?.renewingAs && subject !== this.#renewal.renewingAs) {
      this.#renewal.foreignAccess = tokens
      this.#store(tokens)
      return
    }
    this.#adopt(tokens)
    this.#store(tokens)
  }

  clear(): void {
    const subject = this.#subject
    const storedSubject = this.#read(SUBJECT_KEY)
    const another =
      storedSubject !== null && storedSubject !== subject && this.#read(REFRESH_KEY) !== this.#pairedRefresh
    this.#drop()
    if (!another) this.#removeStored()
    this.#announce({ type: 'signedOut', subject })
  }

  async clearIfStill(accessToken: string): Promise<boolean> {
    if (this.isSupportSession()) {
      this.clear()
      return true
    }
    return this.#exclusively(async () => {
      if (this.#access !== accessToken) return false
      if (this.getRefreshToken() !== this.#pairedRefresh) {
        // Another tab has renewed: only this tab's access token is out of date.
        this.#access = null
        return false
      }
      this.clear()
      return true
    })
  }

  async exclusiveRefresh(run: () => Promise<boolean>): Promise<boolean> {
    if (this.isSupportSession()) return run()
    const paired = this.#pairedRefresh
    const subject = this.#subject
    return this.#exclusively(async () => {
      if (this.#subject !== subject) return this.#access !== null
      const stored = this.getRefreshToken()
      if (stored === null) return false
      const owner = this.#read(SUBJECT_KEY)
      if (owner !== null && subject !== null && owner !== subject) return this.#stepAside()
      if (stored !== paired && (await this.#rotatedTo(stored))) return true
      return this.#renew(run)
    })
  }

  onSignedOutElsewhere(listener: () => void): () => void {
    this.#signedOutListeners.add(listener)
    return () => this.#signedOutListeners.delete(listener)
  }

  async #renew(run: () => Promise<boolean>): Promise<boolean> {
    const renewal: Renewal = { renewingAs: this.#subject, signedInDuringRenewal: false, foreignAccess: null }
    this.#renewal = renewal
    let fresh: boolean
    try {
      fresh = await run()
    } finally {
      this.#renewal = null
    }
    if (renewal.signedInDuringRenewal) return this.#access !== null
    if (renewal.foreignAccess) {
      this.#announce({ type: 'rotated', ...renewal.foreignAccess })
      return this.#stepAside()
    }
    if (fresh && this.#access !== null) {
      const refreshToken = this.#pairedRefresh ?? undefined
      this.#announce({
        type: 'rotated',
        accessToken: this.#access,
        refreshToken,
        expiresAt: this.#read(EXPIRES_KEY),
      })
    }
    return fresh
  }

  /** The stored session is another person's: this tab has none. */
  #stepAside(): false {
    this.#access = null
    this.#pairedRefresh = null
    return false
  }

  /** Whether this tab holds the access token paired with the refresh token, or receives it by broadcast in time. */
  async #rotatedTo(refreshToken: string): Promise<boolean> {
    const held = () => this.#access !== null && this.#pairedRefresh === refreshToken
    const until = performance.now() + this.#broadcastWaitMs
    while (!held() && performance.now() < until) await this.#nextRotation(until - performance.now())
    return held()
  }

  #nextRotation(waitMs: number): Promise<void> {
    return new Promise(resolve => {
      const done = () => {
        clearTimeout(timer)
        this.#rotationWaiters.delete(done)
        resolve()
      }
      const timer = setTimeout(done, waitMs)
      this.#rotationWaiters.add(done)
    })
  }

  #receive(message: unknown): void {
    if (!isRecord(message) || this.isSupportSession()) return
    if (message.type === 'rotated' && typeof message.accessToken === 'string' && message.accessToken !== '') {
      const subject = jwtSubject(message.accessToken) ?? null
      if (this.#subject !== null && subject !== this.#subject) return
      const refreshToken = typeof message.refreshToken === 'string' ? message.refreshToken : this.#read(REFRESH_KEY)
      this.#access = message.accessToken
      this.#pairedRefresh = refreshToken
      this.#subject = subject
      for (const waiter of this.#rotationWaiters) waiter()
    }
    if (message.type === 'signedOut' && (message.subject === null || message.subject === this.#subject)) {
      this.#drop()
      for (const listener of this.#signedOutListeners) listener()
    }
  }

  #announce(message: TokenBroadcast): void {
    try {
      this.#channel?.postMessage(message)
    } catch {
      // The other tabs then learn it from the server.
    }
  }

  #adopt(tokens: TokenSet): void {
    this.#access = tokens.accessToken
    this.#pairedRefresh = tokens.refreshToken
    this.#subject = jwtSubject(tokens.accessToken) ?? null
    this.#memoryRefresh = null
  }

  #drop(): void {
    this.#access = null
    this.#pairedRefresh = null
    this.#subject = null
    this.#memoryRefresh = null
    this.#supportToken = null
  }

  #store(tokens: TokenSet): void {
    try {
      if (!this.#storage) throw new Error('no storage')
      const subject = jwtSubject(tokens.accessToken)
      this.#storage.removeItem(SUBJECT_KEY)
      this.#storage.setItem(REFRESH_KEY, tokens.refreshToken)
      this.#storage.setItem(EXPIRES_KEY, tokens.expiresAt)
      if (subject !== undefined) this.#storage.setItem(SUBJECT_KEY, subject)
    } catch {
      // A spent refresh token must not stay behind: presenting it again would end the session everywhere.
      this.#removeStored()
      if (this.#pairedRefresh === tokens.refreshToken) this.#memoryRefresh = tokens.refreshToken
    }
  }

  #read(key: string): string | null {
    try {
      return this.#storage?.getItem(key) ?? null
    } catch {
      return null
    }
  }

  #removeStored(): void {
    try {
      for (const key of [REFRESH_KEY, EXPIRES_KEY, SUBJECT_KEY]) this.#storage?.removeItem(key)
    } catch {
      // A storage that throws here holds no tokens either.
    }
  }
}

function reachableStorage(): Storage | null {
  try {
    return globalThis.localStorage ?? null
  } catch {
    return null
  }
}

function openChannel(): BroadcastChannel | null {
  return typeof BroadcastChannel === 'undefined' ? null : new BroadcastChannel('velto-auth')
}

function newTabId(): string {
  return globalThis.crypto?.randomUUID?.() ?? `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`
}
