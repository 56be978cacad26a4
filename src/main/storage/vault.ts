import { FILES, readPatiently, WriteChain, writeDurable } from './durable'

/** The operating system's string encryption. */
export interface Cipher {
  isEncryptionAvailable(): boolean
  encryptString(text: string): Buffer
  decryptString(bytes: Buffer): string
}

export const REFRESH_SECRET = 'refreshToken'
export const ACCOUNT_SECRET = 'account'

/** The operating system can't encrypt just now, and nothing is ever kept in the clear. */
export class SecretStoreUnavailable extends Error {
  override readonly name = 'SecretStoreUnavailable'

  constructor() {
    super('library.error.keychainUnavailable')
  }
}

/** Named secrets in one file, each encrypted; no plaintext is kept in memory. */
export class SessionVault {
  readonly #path: string
  readonly #cipher: Cipher
  readonly #files: typeof FILES
  readonly #chain = new WriteChain()
  #values: ReadonlyMap<string, string> = new Map()

  constructor(path: string, cipher: Cipher, files = FILES) {
    this.#path = path
    this.#cipher = cipher
    this.#files = files
  }

  async load(): Promise<void> {
    const stored = await readPatiently(this.#path, this.#files)
      .then(JSON.parse)
      .catch(() => null)
    const members = stored && typeof stored === 'object' && !Array.isArray(stored) ? Object.entries(stored) : []
    this.#values = new Map(members.filter((member): member is [string, string] => typeof member[1] === 'string'))
  }

  get(name: string): string | null {
    const stored = this.#values.get(name)
    if (stored === undefined || !this.#cipher.isEncryptionAvailable()) return null
    try {
      return this.#cipher.decryptString(Buffer.from(stored, 'base64'))
    } catch {
      return null
    }
  }

  /** Stores each string and removes each null, all in a single write. */
  async setMany(entries: Record<string, string | null>): Promise<void> {
    if (!this.#cipher.isEncryptionAvailable()) throw new SecretStoreUnavailable()
    const values = new Map(this.#values)
    for (const [name, text] of Object.entries(entries)) {
      if (text === null) values.delete(name)
      else values.set(name, this.#cipher.encryptString(text).toString('base64'))
    }
    this.#values = values
    await this.flush()
  }

  set(name: string, text: string): Promise<void> {
    return this.setMany({ [name]: text })
  }

  /** Works also while the operating system can't encrypt, so that signing out always can. */
  clear(): Promise<void> {
    return this.putBack(new Map())
  }

  /** All secrets as they are stored now; they can be put back even while the operating system can't encrypt. */
  get sealed(): ReadonlyMap<string, string> {
    return this.#values
  }

  putBack(sealed: ReadonlyMap<string, string>): Promise<void> {
    this.#values = sealed
    return this.flush()
  }

  settled(): Promise<void> {
    return this.#chain.settled()
  }

  flush(): Promise<void> {
    const text = JSON.stringify(Object.fromEntries(this.#values))
    return this.#chain.add(() => writeDurable(this.#path, text, this.#files))
  }
}
