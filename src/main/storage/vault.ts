import { isRecord } from '@velto/api-client/json'
import { SerialQueue } from '@velto/core/serial-queue'
import { FILES, readPatiently, writeDurable } from './durable'

/** The operating system's string encryption. */
export interface Cipher {
  isAsyncEncryptionAvailable(): Promise<boolean>
  encryptStringAsync(text: string): Promise<Buffer>
  decryptStringAsync(bytes: Buffer): Promise<{ result: string }>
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
  readonly #writes = new SerialQueue()
  /** Queues the changes, which encrypt first. */
  readonly #changes = new SerialQueue()
  #values: ReadonlyMap<string, string> = new Map()
  /** At the start the file was damaged, or it stayed locked and may hold a session for the next one. */
  #unread = false

  constructor(path: string, cipher: Cipher, files = FILES) {
    this.#path = path
    this.#cipher = cipher
    this.#files = files
  }

  async load(): Promise<void> {
    const stored = await readPatiently(this.#path, this.#files)
      .then(JSON.parse)
      .catch(({ code }: NodeJS.ErrnoException) => (code === 'ENOENT' ? {} : null))
    this.#unread = !isRecord(stored)
    const members = isRecord(stored) ? Object.entries(stored) : []
    this.#values = new Map(members.filter((member): member is [string, string] => typeof member[1] === 'string'))
  }

  /** The secret as it is stored at the moment of the call. */
  async get(name: string): Promise<string | null> {
    const stored = this.#values.get(name)
    try {
      if (stored === undefined || !(await this.#cipher.isAsyncEncryptionAvailable())) return null
      return (await this.#cipher.decryptStringAsync(Buffer.from(stored, 'base64'))).result
    } catch {
      return null
    }
  }

  /** Stores each string and removes each null, all in a single write. When it fails, the disk keeps the former secrets. */
  async setMany(entries: Record<string, string | null>): Promise<void> {
    await this.change(entries)
    const text = this.#text()
    await this.#writes.add(() => this.#write(text))
  }

  /** Changes the secrets in memory only: they are on the disk after the next `flush`. */
  change(entries: Record<string, string | null>): Promise<void> {
    return this.#changes.add(async () => {
      if (!(await this.#cipher.isAsyncEncryptionAvailable())) throw new SecretStoreUnavailable()
      const before = this.#values
      const values = new Map(before)
      for (const [name, text] of Object.entries(entries)) {
        if (text === null) values.delete(name)
        else values.set(name, (await this.#cipher.encryptStringAsync(text)).toString('base64'))
      }
      if (this.#values !== before) throw new Error('The vault was replaced while a secret was being encrypted.')
      this.#values = values
    })
  }

  /** Works also while the operating system can't encrypt, so that signing out always can. */
  clear(): Promise<void> {
    return this.putBack(new Map())
  }

  /** All secrets as they are stored now; they can be put back even while the operating system can't encrypt. */
  get sealed(): ReadonlyMap<string, string> {
    return this.#values
  }

  /** As a sign-out leaves it. */
  get isEmpty(): boolean {
    return this.#values.size === 0 && !this.#unread
  }

  putBack(sealed: ReadonlyMap<string, string>): Promise<void> {
    this.#values = sealed
    return this.flush()
  }

  async settled(): Promise<void> {
    await this.#changes.settled()
    await this.#writes.settled()
  }

  /**
   * Writes the secrets as they are now. By then the old ones are spent: where there is no room for a second file, these
   * go over them, and an empty vault needs no file.
   */
  flush(): Promise<void> {
    const { size } = this.#values
    const text = this.#text()
    return this.#writes.add(async () => {
      // After a sign-in that failed, there is nothing to take back.
      if (size === 0 && this.#unread) return
      try {
        await this.#write(text)
      } catch (error) {
        if (size > 0) return this.#files.overwrite(this.#path, text)
        await this.#files.remove(this.#path)
        throw error
      }
    })
  }

  async #write(text: string): Promise<void> {
    await writeDurable(this.#path, text, this.#files)
    this.#unread = false
  }

  #text(): string {
    return JSON.stringify(Object.fromEntries(this.#values))
  }
}
