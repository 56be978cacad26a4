import { execFileSync, spawn } from 'node:child_process'
import { mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { _electron, type ElectronApplication, type Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { serveLoopback } from '../testing/loopback'
import { buildElectron } from './build.mjs'
import type { StandIn } from './recorded'

const folder = mkdtempSync(join(tmpdir(), 'small-host-'))
const distribution = join(folder, 'electron')
const data = join(folder, 'data')
const fixture = join(import.meta.dirname, 'fixture')
const env = {
  ...process.env,
  SMALL_HOST_DATA: data,
  STAND_IN_SWITCHES: '--user-agent=Small host --force-device-scale-factor=2',
} as Record<string, string>
const PAGE = 'small-host://app/index.html'

/** What the fixture's page finds in its window. */
declare const host: {
  echo(value: unknown): Promise<unknown>
  tell(value: string): void
}
declare const changes: string[]
/** In the fixture's host. */
declare const granted: Set<string>

const log = (): string => readFileSync(join(data, 'log'), 'utf8')

/** Every Chromium that a host of this test started. */
const chromiums = (): string[] =>
  execFileSync('ps', ['-eo', 'args'], { encoding: 'utf8' })
    .split('\n')
    .filter(line => line.includes(`--user-data-dir=${data}`) && !line.includes('--type='))

async function launch(): Promise<{ app: ElectronApplication; page: Page }> {
  const app = await _electron.launch({ args: [fixture], env })
  const page = await app.firstWindow()
  await page.getByRole('heading').waitFor()
  return { app, page }
}

let app: ElectronApplication
let page: Page

beforeAll(async () => {
  await buildElectron(distribution)
  process.env.ELECTRON_OVERRIDE_DIST_PATH = distribution
  ;({ app, page } = await launch())
})

afterAll(async () => {
  await app.close()
  rmSync(folder, { recursive: true })
})

test('a page of the host’s own scheme runs under the policy it is served with', async () => {
  const answers = await page.evaluate(() =>
    Promise.all(['/free.json', '/closed.json'].map(path => fetch(path).then(answer => answer.text(), String))),
  )
  expect(answers).toEqual(['{ "free": true }\n', expect.stringContaining('Failed to fetch')])
  const seen = await app.evaluate(({ BrowserWindow }) => BrowserWindow.getAllWindows()[0]?.webContents.getURL())
  expect(seen).toBe(PAGE)
})

test('what crosses the bridge arrives as it was', async () => {
  const same = await page.evaluate(async () => {
    const sent = { list: [1, undefined, NaN, null], $: 'undefined', bytes: new Uint8Array([0, 255]) }
    const got = (await host.echo(sent)) as typeof sent
    const [, missing, notNumber, nothing] = got.list
    return [
      missing === undefined,
      Number.isNaN(notNumber),
      nothing === null,
      got.$,
      got.bytes instanceof Uint8Array,
      got.bytes[1],
    ]
  })
  expect(same).toEqual([true, true, true, 'undefined', true, 255])
  await page.evaluate(() => host.tell('pushed back'))
  await page.getByText('pushed back').waitFor()
})

test('the host sees the exact address and window of whoever speaks', async () => {
  const ask = (): Promise<unknown> => host.echo('heard').catch(String)
  await page.evaluate(() => history.replaceState(null, '', '#elsewhere'))
  expect(await page.evaluate(ask)).toContain('refused')
  await page.evaluate(() => history.replaceState(null, '', '/index.html'))
  expect(await page.evaluate(ask)).toBe('heard')

  const opening = app.waitForEvent('window')
  const script = join(fixture, 'preload.cjs')
  await app.evaluate(
    ({ BrowserWindow }, [preload, address]) => {
      void new BrowserWindow({ webPreferences: { preload } }).loadURL(address ?? '')
    },
    [script, PAGE],
  )
  const other = await opening
  await other.getByRole('heading').waitFor()
  expect(await other.evaluate(ask)).toContain('refused')
  await other.close()
})

test('links go to the host, never to the page or a new one', async () => {
  await page.click('#link')
  await page.click('#tab')
  const opened = (): Promise<string[]> => app.evaluate(electron => (electron as StandIn).recorded.openedLinks)
  await expect.poll(opened).toEqual(['https://elsewhere.example/help', 'https://elsewhere.example/tab'])
  await expect.poll(() => app.windows().length).toBe(1)
  expect(new URL(page.url()).pathname).toBe('/index.html')
})

test('a hidden window hides its page, whose timers keep their rate', async () => {
  const setShown = (shown: boolean): Promise<void> =>
    app.evaluate(({ BrowserWindow }, on) => {
      const [window] = BrowserWindow.getAllWindows()
      if (on) window?.show()
      else window?.hide()
    }, shown)
  await setShown(false)
  await page.waitForFunction(() => document.hidden)
  const shortestWait = await page.evaluate(async () => {
    const waits: number[] = []
    for (let tick = 0; tick < 20; tick++) {
      const before = performance.now()
      await new Promise(resolve => setTimeout(resolve, 50))
      waits.push(performance.now() - before)
    }
    return Math.min(...waits)
  })
  // Otherwise Chromium lets them run once a second.
  expect(shortestWait).toBeLessThan(500)
  await setShown(true)
  await page.waitForFunction(() => !document.hidden && document.hasFocus())
  expect(await page.evaluate(() => changes)).toEqual(['hidden', 'visible'])
})

test('the host grants and refuses what the page asks of the machine', async () => {
  const open = (): Promise<number | string> =>
    navigator.mediaDevices.getUserMedia({ audio: true, video: true }).then(stream => stream.getTracks().length, String)
  expect(await page.evaluate(open)).toBe(2)
  await page.evaluate(() => history.replaceState(null, '', '?other'))
  expect(await page.evaluate(open)).toContain('NotAllowedError')
  await page.evaluate(() => history.replaceState(null, '', '/index.html'))
  expect(await page.evaluate(() => Notification.permission)).toBe('denied')
})

test.each([
  ['clipboard-sanitized-write', `navigator.clipboard.writeText('copied')`],
  ['clipboard-read', 'navigator.clipboard.readText()'],
  ['fullscreen', 'document.body.requestFullscreen().then(() => document.exitFullscreen())'],
  ['speaker-selection', `new Audio().setSinkId('default')`],
])('%s works only once the host grants it', async (permission, call) => {
  const attempt = (): Promise<string> => page.evaluate(`${call}.then(() => 'done', error => error.name)`)
  expect(await attempt()).toBe('NotAllowedError')
  const loaded = page.waitForEvent('load')
  await app.evaluate(({ BrowserWindow }, name) => {
    granted.add(name)
    BrowserWindow.getAllWindows()[0]?.webContents.reload()
  }, permission)
  await loaded
  expect(await attempt()).toBe('done')
})

test('what the host doesn’t grant reads as denied, where Chromium would ask the person', async () => {
  const state = await page.evaluate(async () => (await navigator.permissions.query({ name: 'geolocation' })).state)
  expect(state).toBe('denied')
})

test('further switches reach Chromium', async () => {
  expect(await page.evaluate(() => [navigator.userAgent, devicePixelRatio])).toEqual(['Small host', 2])
})

test('a picker window without scripts decides what is shared, and closing it shares nothing', async () => {
  const share = (): Promise<number | string> =>
    navigator.mediaDevices.getDisplayMedia().then(stream => stream.getTracks().length, String)
  const choose = async (act: (picker: Page) => Promise<void>): Promise<number | string> => {
    const opening = app.waitForEvent('window')
    const shared = page.evaluate(share)
    const picker = await opening
    await picker.getByText('Entire screen').waitFor()
    await act(picker)
    return shared
  }
  expect(await choose(picker => picker.getByText('Entire screen').click({ noWaitAfter: true }))).toBe(1)
  expect(await choose(picker => picker.close())).toContain('AbortError')
  expect(await page.evaluate(() => document.readyState)).toBe('complete')
})

test('secrets come back in the next run, and only their owner can read the key', async () => {
  const sealed = await app.evaluate(async ({ safeStorage }) =>
    (await safeStorage.encryptStringAsync('a secret')).toString('base64'),
  )
  await app.close()
  expect(log()).toMatch(/flushed\n$/)
  expect(chromiums()).toEqual([])
  ;({ app, page } = await launch())
  const open = (text: string): Promise<string> =>
    app.evaluate(
      async ({ safeStorage }, base64) => (await safeStorage.decryptStringAsync(Buffer.from(base64, 'base64'))).result,
      text,
    )
  expect(await open(sealed)).toBe('a secret')
  await expect(open(`${sealed.slice(0, -8)}AAAAAAA=`)).rejects.toThrow('authenticate')
  const key = readdirSync(data).find(name => name.includes('safe-storage'))
  expect(statSync(join(data, key ?? '')).mode & 0o777).toBe(0o600)
})

test('a second start tells the first and ends without a browser of its own', async () => {
  const second = spawn(join(distribution, 'electron'), [fixture], { env })
  const code = await new Promise(resolve => second.on('exit', resolve))
  expect(code).toBe(0)
  await expect.poll(log).toContain('second start')
  expect(chromiums().length).toBe(1)
})

test('a page whose process died is loaded again', async () => {
  const loads = (): number => log().split('page loaded').length - 1
  const before = loads()
  const devtools = await page.context().newCDPSession(page)
  void devtools.send('Page.crash').catch(() => {})
  await expect.poll(loads).toBe(before + 1)
})

test('it can pose as the packaged program on Windows, whose servers are one loopback server', async () => {
  const server = await serveLoopback(({ headers, url }, response) =>
    response.end(`${String(headers['x-forwarded-host'])}${url}`),
  )
  const installer = join(folder, 'Setup.exe')
  writeFileSync(installer, '#!/bin/sh\nexit 7\n')
  const packaged = await _electron.launch({
    args: [fixture],
    env: {
      ...env,
      SMALL_HOST_DATA: join(folder, 'packaged'),
      STAND_IN_PACKAGED: '1',
      STAND_IN_HTTPS_ORIGIN: server.origin,
    },
  })
  const seen = await packaged.evaluate(async ({ app, net }, file) => {
    const { spawn } = process.getBuiltinModule('node:child_process')
    const code = await new Promise(resolve => spawn(file).on('exit', resolve))
    const answer = await net.fetch('https://company.example/path?query')
    return [app.isPackaged, process.platform, code, await answer.text()]
  }, installer)
  expect(seen).toEqual([true, 'win32', 7, 'company.example/path?query'])
  await packaged.close()
  await server.close()
})

test('a killed host leaves nothing behind, and the next one starts at once', async () => {
  const kill = async (): Promise<void> => {
    const gone = new Promise(resolve => app.process().on('exit', resolve))
    app.process().kill('SIGKILL')
    await gone
  }
  await kill()
  ;({ app, page } = await launch())
  await kill()
  await expect.poll(chromiums).toEqual([])
})
