type MaybePromise<T> = T | Promise<T>

export interface TokenSet {
  accessToken: string
  refreshToken: string
  /** An instant, or empty when the server gave none. */
  expiresAt: string
}

/** Where a transport finds and keeps the tokens of one session. */
export interface TokenStore {
  getAccessToken(): MaybePromise<string | null>
  getRefreshToken(): MaybePromise<string | null>
  setTokens(tokens: TokenSet): MaybePromise<void>
  /** The server refused the session. */
  clear(): MaybePromise<void>
  /** Renews under a lock shared with other tabs; tells whether a fresh token is held now. */
  exclusiveRefresh?(run: () => Promise<boolean>): Promise<boolean>
  /** Clears only while this access token is the current one; false when another sign-in replaced it. */
  clearIfStill?(accessToken: string): MaybePromise<boolean>
  /** The session behind this store is over for its transport: nothing more may be sent in its name. */
  isDropped?(): boolean
}

export class MemoryTokenStore implements TokenStore {
  accessToken: string | null = null
  refreshToken: string | null = null

  getAccessToken(): string | null {
    return this.accessToken
  }

  getRefreshToken(): string | null {
    return this.refreshToken
  }

  setTokens(tokens: TokenSet): void {
    this.accessToken = tokens.accessToken
    this.refreshToken = tokens.refreshToken
  }

  clear(): void {
    this.accessToken = null
    this.refreshToken = null
  }
}

/** For calls made before anyone is signed in: they neither carry nor change the stored tokens. */
export const NO_TOKENS: TokenStore = {
  getAccessToken: () => null,
  getRefreshToken: () => null,
  setTokens: () => {},
  clear: () => {},
}

/**
 * One transport's own view of a store that outlives it. Sessions follow each other in the same store, so a
 * late request of the old company would otherwise meet the new one's tokens: send them to the old server,
 * overwrite them or end the new session. A dropped view holds nothing and changes nothing.
 *
 * Drop it, and wait for the drop, before the next session's tokens go into the store.
 */
export class TokenView implements TokenStore {
  readonly #store: Pick<TokenStore, 'getAccessToken' | 'getRefreshToken' | 'setTokens' | 'clear'>
  readonly #writes = new Set<Promise<void>>()
  #dropped = false

  constructor(store: Pick<TokenStore, 'getAccessToken' | 'getRefreshToken' | 'setTokens' | 'clear'>) {
    this.#store = store
  }

  isDropped(): boolean {
    return this.#dropped
  }

  async getAccessToken(): Promise<string | null> {
    const token = this.#dropped ? null : await this.#store.getAccessToken()
    return this.#dropped ? null : token
  }

  async getRefreshToken(): Promise<string | null> {
    const token = this.#dropped ? null : await this.#store.getRefreshToken()
    return this.#dropped ? null : token
  }

  setTokens(tokens: TokenSet): Promise<void> {
    return this.#write(() => this.#store.setTokens(tokens))
  }

  clear(): Promise<void> {
    return this.#write(() => this.#store.clear())
  }

  /** Takes effect at once; completes when a write that had begun has ended. */
  async drop(): Promise<void> {
    this.#dropped = true
    await Promise.allSettled(this.#writes)
  }

  async #write(work: () => MaybePromise<void>): Promise<void> {
    if (this.#dropped) return
    const write = (async () => work())()
    this.#writes.add(write)
    try {
      await write
    } finally {
      this.#writes.delete(write)
    }
  }
}
