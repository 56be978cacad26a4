import { expect, test, vi } from 'vitest'
import { SignInStorage } from './account'
import { normaliseSettings } from './settings'
import { lockedFor, type MemoryFiles, memoryFiles } from './testing/memory-files'

const cipher = {
  available: true,
  isAsyncEncryptionAvailable: async () => cipher.available,
  encryptStringAsync: async (text: string) => Buffer.from(sealed(text), 'base64'),
  async decryptStringAsync(bytes: Buffer) {
    const text = [...bytes.toString()].toReversed().join('')
    if (text.startsWith('!')) throw new Error('not ours')
    return { result: text }
  },
}
const sealed = (text: string) => Buffer.from([...text].toReversed().join('')).toString('base64')

const ACCOUNT = { host: 'a.example', tenantId: '7', companyName: 'A', userId: '1', userName: 'Ana', deviceId: 'pc' }
const SESSION = {
  accessToken: 'access',
  refreshToken: 'refresh',
  user: { id: 1, email: 'ana@a.example', displayName: '' },
  tenant: { id: 7, name: 'A' },
}

async function start(files: MemoryFiles) {
  const failures: unknown[] = []
  const storage = new SignInStorage('settings', 'secrets', cipher, files)
  await storage.load(error => failures.push(error))
  return { storage, failures }
}
const settingsIn = (files: MemoryFiles) => JSON.parse(files.content.get('settings') ?? 'null') as unknown

test('settings of the wrong kind read as their defaults', () => {
  const odd = { locale: 'EN', startWithWindows: 'true', rememberedTenantId: '', lastAddress: 'a b', legacyImported: 1 }
  expect(normaliseSettings({ ...odd, account: { ...ACCOUNT, deviceId: '' } })).toEqual(normaliseSettings(null))
  expect(normaliseSettings({ account: { ...ACCOUNT, companyName: 3 } }).account).toEqual({
    ...ACCOUNT,
    companyName: '',
  })
  expect(normaliseSettings({ lastAddress: ' a.example ' }).lastAddress).toBe('a.example')
  expect(normaliseSettings({ lastAddress: 'a'.repeat(254) }).lastAddress).toBe('')
})

test('a sign-in is there at the next start, its secrets sealed', async () => {
  const files = memoryFiles()
  const first = await start(files)
  expect(first.storage.settings.wasOnDisk()).toBe(false)
  const kept = await first.storage.keep(SESSION, 'a.example', () => 'pc')
  expect(kept).toEqual({ ...ACCOUNT, userName: 'ana@a.example' })
  expect([...files.content.values()].join()).not.toContain('refresh"')

  const { storage } = await start(files)
  expect(await storage.hasSession()).toBe(true)
  expect(storage.settings.value).toMatchObject({ account: kept, rememberedTenantId: '7' })
  expect([storage.tokens.getAccessToken(), await storage.tokens.getRefreshToken()]).toEqual([null, 'refresh'])
})

test('this PC keeps its name for the same person only', async () => {
  const { storage } = await start(memoryFiles())
  const deviceOf = async (id: string, session: typeof SESSION) =>
    (await storage.keep(session, 'a.example', () => id)).deviceId
  expect(await deviceOf('one', SESSION)).toBe('one')
  expect(await deviceOf('two', SESSION)).toBe('one')
  expect(await deviceOf('three', { ...SESSION, tenant: { id: 8, name: 'B' } })).toBe('three')
  await storage.forget({ expired: true })
  expect(storage.settings.value).toMatchObject({ account: null, rememberedTenantId: '8' })
  expect(await deviceOf('four', { ...SESSION, tenant: { id: 8, name: 'B' } })).toBe('four')
})

test('an account that never reached the settings comes back from the vault, even when it cannot be written', async () => {
  const secrets = JSON.stringify({ refreshToken: sealed('refresh'), account: sealed(JSON.stringify(ACCOUNT)) })
  const files = memoryFiles({ secrets })
  files.rename = lockedFor(1, files.rename, 'ENOSPC')
  const { storage, failures } = await start(files)
  expect(failures).toHaveLength(1)
  expect(storage.settings.value.account).toEqual(ACCOUNT)
  expect(await storage.hasSession()).toBe(true)
})

test('without the system’s encryption nothing is stored, read or lost', async () => {
  const secrets = JSON.stringify({ refreshToken: sealed('refresh'), other: 4 })
  const files = memoryFiles({ settings: JSON.stringify({ account: ACCOUNT }), secrets })
  const { storage } = await start(files)
  cipher.available = false
  expect(await storage.hasSession()).toBe(false)
  await expect(storage.keep(SESSION, 'a.example', () => 'pc')).rejects.toMatchObject({ name: 'SecretStoreUnavailable' })
  expect(files.content.get('secrets')).toBe(secrets)
  await storage.secrets.clear()
  expect(files.content.get('secrets')).toBe('{}')
  cipher.available = true
})

test.each(['', '[]', 'null', '"text"', '{"refreshTok', JSON.stringify({ refreshToken: sealed('!') })])(
  'a vault that holds %j has lost its session: nobody has signed out',
  async secrets => {
    const { storage } = await start(memoryFiles({ settings: JSON.stringify({ account: ACCOUNT }), secrets }))
    expect([await storage.hasSession(), storage.hasLostSession()]).toEqual([false, true])
  },
)

test('several secrets change in a single write', async () => {
  const files = memoryFiles()
  const { storage } = await start(files)
  await storage.secrets.setMany({ one: '1', two: '2' })
  await storage.secrets.setMany({ one: null, two: '3' })
  expect(files.writes).toBe(2)
  expect([await storage.secrets.get('one'), await storage.secrets.get('two')]).toEqual([null, '3'])
})

test('a refused session keeps its refresh token until it is forgotten', async () => {
  const { storage } = await start(memoryFiles())
  await storage.keep(SESSION, 'a.example', () => 'pc')
  storage.tokens.clear()
  expect(storage.tokens.wasRefused()).toBe(true)
  expect([storage.tokens.getAccessToken(), await storage.tokens.getRefreshToken()]).toEqual([null, 'refresh'])
  await storage.forget({ expired: true })
  expect(storage.tokens.wasRefused()).toBe(false)
  expect(await storage.tokens.getRefreshToken()).toBe(null)
})

test('files that are locked for some seconds are read all the same', async () => {
  const files = memoryFiles({
    settings: JSON.stringify({ account: ACCOUNT }),
    secrets: JSON.stringify({ refreshToken: sealed('refresh') }),
  })
  files.read = lockedFor(60, files.read, 'EPERM')
  expect(await (await start(files)).storage.hasSession()).toBe(true)
})

test('a session that stays locked outlasts a sign-in that fails beside it', async () => {
  const files = memoryFiles()
  await (await start(files)).storage.keep(SESSION, 'a.example', () => 'pc')
  const { read, rename, remove } = files
  const locked = async () => Promise.reject(Object.assign(new Error('locked'), { code: 'EBUSY' }))
  Object.assign(files, { read: locked, rename: locked, remove: async () => {} })
  const { storage } = await start(files)
  const held = storage.held()
  await expect(storage.keep(SESSION, 'a.example', () => 'new')).rejects.toThrow('locked')
  Object.assign(files, { read, rename, remove })
  await storage.putBack(held, () => {})
  expect(await (await start(files)).storage.hasSession()).toBe(true)
})

test('settings that stay locked are never written over with defaults', async () => {
  const stored = { ...normaliseSettings(null), account: ACCOUNT, lastAddress: 'a.example' }
  const files = memoryFiles({ settings: JSON.stringify(stored) })
  const { read } = files
  files.read = async () => Promise.reject(Object.assign(new Error('locked'), { code: 'EACCES' }))
  const { storage } = await start(files)
  expect(storage.settings.wasOnDisk()).toBe(true)

  await expect(storage.settings.update(now => ({ ...now, locale: 'fr' }))).rejects.toThrow('locked')
  expect(settingsIn(files)).toEqual(stored)

  files.read = read
  const writes = [
    storage.settings.update(now => ({ ...now, startWithWindows: true })),
    storage.settings.update(now => ({ ...now, legacyImported: true })),
  ]
  await Promise.all(writes)
  const all = { ...stored, locale: 'fr', startWithWindows: true, legacyImported: true }
  expect(settingsIn(files)).toEqual(all)
  expect(storage.settings.value).toEqual(all)
})

test('a sign-out over settings that were locked at the start keeps the mark of an earlier one', async () => {
  const files = memoryFiles({ settings: JSON.stringify({ account: ACCOUNT, endedGrant: 'left' }) })
  const { read } = files
  files.read = async () => Promise.reject(Object.assign(new Error('locked'), { code: 'EACCES' }))
  const { storage } = await start(files)
  files.read = read
  await storage.forget({ expired: true })
  expect(settingsIn(files)).toMatchObject({ account: null, endedDeviceId: 'pc', endedGrant: 'left' })
})

test('a sign-out that can’t be written is complete at once and written as soon as that works', async () => {
  const files = memoryFiles()
  const { storage, failures } = await start(files)
  await storage.keep(SESSION, 'a.example', () => 'pc')
  files.rename = lockedFor(4, files.rename, 'ENOSPC')
  await storage.forget({ expired: false }, error => failures.push(error))
  expect([await storage.hasSession(), storage.settings.value.account, failures.length]).toEqual([false, null, 2])
  await vi.waitFor(() => expect(files.content.get('secrets')).toBe('{}'))
  await vi.waitFor(() => expect(settingsIn(files)).toMatchObject({ account: null }))
})

test.each(['settings', 'secrets', 'settings and secrets'])(
  'a sign-out lasts although %s can’t be written, until the next sign-in',
  async locked => {
    const files = memoryFiles()
    const { storage } = await start(files)
    await storage.keep(SESSION, 'a.example', () => 'one')
    await storage.forget({ expired: true })
    expect((await start(files)).storage.hasLostSession()).toBe(true)
    await storage.keep(SESSION, 'a.example', () => 'pc')
    const { rename, remove } = files
    files.rename = async (from, to) => (locked.includes(to) ? Promise.reject(new Error('full')) : rename(from, to))
    // A file that another program holds can't be deleted either; on a full disk it can.
    files.remove = async path => (path === locked ? undefined : remove(path))
    files.wait = () => new Promise(() => {})
    await storage.forget({ expired: false, endedGrant: 'left' })
    const next = await start(files)
    expect([await next.storage.hasSession(), next.storage.hasLostSession()]).toEqual([false, false])

    files.rename = async (from, to) => (to === 'settings' ? Promise.reject(new Error('full')) : rename(from, to))
    await next.storage.keep(SESSION, 'a.example', () => 'new')
    expect(await (await start(files)).storage.hasSession()).toBe(true)
  },
)

test('a session that can’t be stored leaves the former one, also in what is written later', async () => {
  const files = memoryFiles()
  const { storage } = await start(files)
  const former = await storage.keep(SESSION, 'a.example', () => 'pc')
  const held = storage.held()
  files.rename = lockedFor(1, files.rename, 'ENOSPC')
  const next = { ...SESSION, refreshToken: 'next', tenant: { id: 8, name: 'B' } }
  await expect(storage.keep(next, 'b.example', () => 'pc')).rejects.toThrow('ENOSPC')
  await storage.putBack(held, () => {})
  expect([storage.tokens.getAccessToken(), await storage.tokens.getRefreshToken()]).toEqual(['access', 'refresh'])
  const { storage: restarted } = await start(files)
  expect([await restarted.tokens.getRefreshToken(), restarted.settings.value.account]).toEqual(['refresh', former])
})

test('after a switch whose settings were never written, the token is used at its own company only', async () => {
  const secrets = JSON.stringify({ refreshToken: sealed('refresh'), account: sealed(JSON.stringify(ACCOUNT)) })
  const files = memoryFiles({ secrets, settings: JSON.stringify({ account: { ...ACCOUNT, host: 'old.example' } }) })
  expect((await start(files)).storage.settings.value.account).toEqual(ACCOUNT)
})

test('the settings of a sign-in are written again when their write fails', async () => {
  const files = memoryFiles()
  const { storage } = await start(files)
  const { rename } = files
  const failOnce = lockedFor(1, rename, 'ENOSPC')
  files.rename = (from, to) => (to === 'settings' ? failOnce : rename)(from, to)
  const account = await storage.keep(SESSION, 'a.example', () => 'pc')
  await vi.waitFor(() => expect(settingsIn(files)).toMatchObject({ account }))
})

test('renewed tokens count at once, and find room even on a full disk', async () => {
  const files = memoryFiles()
  const { storage } = await start(files)
  await storage.keep(SESSION, 'a.example', () => 'pc')
  const { write, overwrite } = files
  files.write = lockedFor(Infinity, write, 'ENOSPC')
  files.overwrite = lockedFor(1, overwrite, 'EBUSY')
  files.wait = () => new Promise(() => {})
  await storage.tokens.setTokens({ accessToken: 'renewed', refreshToken: 'next', expiresAt: '' })
  expect([storage.tokens.getAccessToken(), await storage.tokens.getRefreshToken()]).toEqual(['renewed', 'next'])
  await storage.settled()
  expect(await (await start(files)).storage.tokens.getRefreshToken()).toBe('next')
})

test('a secret that is still being encrypted does not undo a sign-out', async () => {
  const { storage } = await start(memoryFiles())
  vi.spyOn(cipher, 'encryptStringAsync').mockImplementationOnce(async text => {
    await storage.forget({ expired: true })
    return Buffer.from(text)
  })
  await expect(storage.secrets.setMany({ refreshToken: 'late' })).rejects.toThrow('replaced')
  expect(storage.secrets.sealed.size).toBe(0)
})
