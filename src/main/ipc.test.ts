import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { CentralSignIn } from '@velto/desktop-shared/central'
import type { BrowserWindow } from 'electron'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { CHANNEL, type HostState } from '../shared/bridge'
import { registerIpc } from './ipc'
import { enterCompany } from './session/session'
import { host, storage } from './state/host'
import { buildState, onStateChange } from './state/page-state'
import { PAGE_URL } from './window/policy'

const electron = vi.hoisted(() => {
  const calls = new Map<string, (event: object, ...args: unknown[]) => unknown>()
  const register = (channel: string, handler: (event: object, ...args: unknown[]) => unknown) => {
    calls.set(channel, handler)
  }
  return { calls, register, folder: '' }
})
vi.mock('electron', () => {
  electron.folder = mkdtempSync(join(tmpdir(), 'parlo-ipc-'))
  return {
    app: {
      isPackaged: false,
      commandLine: { appendSwitch: () => {} },
      getVersion: () => '1.2.3',
      getPath: () => electron.folder,
      setPath: () => {},
      getPreferredSystemLanguages: () => [],
      requestSingleInstanceLock: () => true,
      setAppUserModelId: () => {},
    },
    protocol: { registerSchemesAsPrivileged: () => {} },
    ipcMain: { handle: electron.register, on: electron.register },
    safeStorage: {
      isAsyncEncryptionAvailable: async () => true,
      encryptStringAsync: async (text: string) => Buffer.from(text),
      decryptStringAsync: async (bytes: Buffer) => ({ result: String(bytes) }),
    },
  }
})
afterAll(() => rmSync(electron.folder, { recursive: true, force: true }))

const pushed: HostState[] = []
onStateChange(() => pushed.push(buildState()))
const page = { id: 1 }
host.window = { isDestroyed: () => false, webContents: page } as unknown as BrowserWindow
registerIpc()

const say = (channel: string, ...args: unknown[]) =>
  electron.calls.get(channel)?.({ sender: page, senderFrame: { url: PAGE_URL } }, ...args)
const state = async () => (await say(CHANNEL.getState)) as HostState

const ACCOUNT = { host: 'a.example', tenantId: '7', companyName: 'A', userId: '1', userName: 'Ana', deviceId: 'pc' }

beforeEach(() => {
  Object.assign(host, { companyTransport: null, central: null, pending: null, choosing: null })
})

test('the page follows a person from the sign-in form to the company switch', async () => {
  await storage.settings.update(settings => ({ ...settings, account: ACCOUNT }))
  expect(await state()).toMatchObject({ phase: 'signIn', account: null, mfaMethods: ['totp', 'email', 'recovery'] })

  host.central = { waitingForCode: true } as CentralSignIn
  expect(await state()).toMatchObject({ phase: 'mfa', mfaMethods: ['totp', 'email', 'recovery'] })
  host.central = null
  host.pending = { challengeToken: 'challenge', host: 'a.example' }
  expect(await state()).toMatchObject({ phase: 'mfa', mfaMethods: ['totp', 'email', 'sms', 'recovery'] })
  expect(JSON.stringify(await state())).not.toContain('challenge')
  host.pending = null

  enterCompany(ACCOUNT.host)
  const account = { host: 'a.example', companyName: 'A', userName: 'Ana' }
  expect(await state()).toMatchObject({ phase: 'ready', switching: false })
  expect((await state()).account).toEqual(account)
  host.choosing = { source: 'switch', companies: [{ tenantId: '8', name: 'B', canEnter: true, current: false }] }
  expect(await state()).toMatchObject({ phase: 'choose', switching: true, account, companies: [{ name: 'B' }] })
})

test('the start with Windows is switched by a yes or no only, and the page is told', async () => {
  expect(await say(CHANNEL.setStartWithWindows, 'true')).toEqual({ ok: false, key: 'errors.unexpected' })
  expect(pushed).toEqual([])
  expect(await say(CHANNEL.setStartWithWindows, true)).toEqual({ ok: true })
  expect(pushed).toMatchObject([{ startWithWindows: true }])
})

test('the host keeps a language it speaks and ignores any other', async () => {
  say(CHANNEL.locale, 'fr')
  say(CHANNEL.locale, 'pt')
  say(CHANNEL.locale, null)
  await storage.settled()
  expect(storage.settings.value.locale).toBe('fr')
})

test('a signed-out page is refused, a malformed request for its own reason', async () => {
  const request = { id: 'a', method: 'GET', path: '/meetings/rooms' }
  const refusal = (reason: string) => ({ ok: false, error: { kind: 'refused', reason } })
  expect(await say(CHANNEL.api, request)).toEqual(refusal('signedOut'))
  expect(await say(CHANNEL.api, { ...request, id: 5 })).toEqual(refusal('id'))
  expect(await say(CHANNEL.runtimeConfig)).toEqual({})
})
