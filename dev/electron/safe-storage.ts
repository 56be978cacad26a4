import { createCipheriv, createDecipheriv, randomBytes, randomUUID } from 'node:crypto'
import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { setImmediate as laterTask } from 'node:timers/promises'
import { app } from './app'

const ALGORITHM = 'aes-256-gcm'
const NONCE_BYTES = 12
const TAG_BYTES = 16
const options = { authTagLength: TAG_BYTES }
let knownKey: Buffer | null = null

/** Made at first use, for this data folder and this user of the machine alone. */
function key(): Buffer {
  const folder = app.getPath('userData')
  const file = join(folder, 'safe-storage.key')
  try {
    knownKey ??= readFileSync(file)
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') throw error
    knownKey = randomBytes(32)
    // Moved into place whole: half a key would lose every secret.
    const part = `${file}.${randomUUID()}`
    mkdirSync(folder, { recursive: true })
    writeFileSync(part, knownKey, { mode: 0o600 })
    renameSync(part, file)
  }
  return knownKey
}

export const safeStorage = {
  isAsyncEncryptionAvailable: async () => app.isReady(),

  async encryptStringAsync(text) {
    await laterTask()
    const nonce = randomBytes(NONCE_BYTES)
    const cipher = createCipheriv(ALGORITHM, key(), nonce, options)
    return Buffer.concat([nonce, cipher.update(text, 'utf8'), cipher.final(), cipher.getAuthTag()])
  },

  async decryptStringAsync(encrypted) {
    await laterTask()
    const decipher = createDecipheriv(ALGORITHM, key(), encrypted.subarray(0, NONCE_BYTES), options)
    decipher.setAuthTag(encrypted.subarray(-TAG_BYTES))
    const text = decipher.update(encrypted.subarray(NONCE_BYTES, -TAG_BYTES))
    return { result: Buffer.concat([text, decipher.final()]).toString('utf8'), shouldReEncrypt: false }
  },
} satisfies Pick<Electron.SafeStorage, 'isAsyncEncryptionAvailable' | 'encryptStringAsync' | 'decryptStringAsync'>
