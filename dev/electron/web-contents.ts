import { randomUUID } from 'node:crypto'
import { EventEmitter } from 'node:events'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { isOwn, toBrowser, toHost } from './address'
import { app } from './app'
import { attach, browser, usedByPerson } from './browser'
import type { BrowserWindow } from './browser-window'
import { cancelable } from './cancelable'
import type { DevTools } from './devtools'
import { ipcMain } from './ipc-main'
import { watchRequests } from './navigation'
import { decode, encode } from './page/codec'
import type { Looks } from './page/door'
import { type HostMessage, type PageMessage, PERMISSION_CHANNEL } from './page/preload-world'
import { type Question, STORED_PERMISSIONS } from './permissions'
import { recorded } from './recorded'
import { Session, session } from './session'
import { WebFrame } from './web-frame'

const PRELOAD_WORLD = 'preload'

/** Messages longer than this travel packed: DevTools would have the page parse them as a script, at length. */
const PACKED_FROM = 50_000

/**
 * Closing Chromium's window would bypass the host. So the page cancels `beforeunload`, which needs a user gesture, and
 * the host gets its `close` event. The page's own navigations pass, and reach the host as `will-navigate`.
 */
const STAY = `{
  let moves = false
  navigation.addEventListener('navigate', () => {
    moves = true
    setTimeout(() => { moves = false })
  })
  addEventListener('beforeunload', event => moves || event.preventDefault())
}`

const pageSide = readFileSync(join(__dirname, 'page-side.js'), 'utf8')

type Used =
  | 'close'
  | 'executeJavaScript'
  | 'getURL'
  | 'id'
  | 'isDestroyed'
  | 'isFocused'
  | 'reload'
  | 'send'
  | 'setBackgroundThrottling'
  | 'setWindowOpenHandler'
type OpenHandler = Parameters<Electron.WebContents['setWindowOpenHandler']>[0]

export class WebContents extends EventEmitter implements Pick<Electron.WebContents, Used> {
  readonly id: number
  readonly window: BrowserWindow
  readonly session: Session
  readonly mainFrame: WebFrame
  targetId = ''
  /** The address the host itself sent the page to, as Chromium writes it. */
  ownMove = ''
  private moving = false
  private readonly preferences: Electron.WebPreferences
  private devtools: DevTools | null = null
  private openHandler: OpenHandler | null = null
  private readonly frames = new Map<string, WebFrame>()
  /** The preload's world of each document, by its number in Chromium. */
  private readonly worlds = new Map<number, WebFrame>()
  private static count = 0

  constructor(window: BrowserWindow, preferences: Electron.WebPreferences) {
    super()
    this.id = ++WebContents.count
    this.window = window
    this.preferences = preferences
    // What a page of another partition stores is gone with its window: no host keeps such a page.
    this.session = preferences.partition ? new Session() : session.defaultSession
    this.mainFrame = new WebFrame(this.id)
    app.emit('web-contents-created', cancelable({}), this)
  }

  getURL(): string {
    return this.mainFrame.url
  }

  /** Electron has it, but not among its types. */
  getLastWebPreferences(): Electron.WebPreferences {
    return this.preferences
  }

  isDestroyed(): boolean {
    return this.window.isDestroyed()
  }

  isFocused(): boolean {
    return this.window.isFocused()
  }

  close(): void {
    this.window.close()
  }

  setWindowOpenHandler(handler: OpenHandler): void {
    this.openHandler = handler
  }

  async executeJavaScript(expression: string): Promise<unknown> {
    return (await this.devtools?.send('Runtime.evaluate', { expression, returnByValue: true }))?.result.value
  }

  /** The host starts Chromium without any. */
  setBackgroundThrottling(): void {}

  reload(): void {
    void this.load(this.getURL()).catch(() => {})
  }

  send(channel: string, ...args: unknown[]): void {
    this.tell({ channel, args })
  }

  show(looks: Looks): void {
    this.tell({ looks })
  }

  async attach(targetId: string): Promise<void> {
    this.targetId = targetId
    this.frames.set(targetId, this.mainFrame)
    const devtools = await attach(targetId)
    this.devtools = devtools
    this.followDocuments(devtools)
    this.followWorlds(devtools)
    await Promise.all([
      devtools.send('Page.enable'),
      devtools.send('Runtime.enable'),
      devtools.send('Inspector.enable'),
      devtools.send('Emulation.setScriptExecutionDisabled', { value: this.preferences.javascript === false }),
      watchRequests(this, devtools),
      this.addPreload(devtools),
    ])
  }

  async load(address: string): Promise<void> {
    if (!this.devtools) return
    this.ownMove = toBrowser(address)
    await this.applyChecks(address)
    this.moving = true
    const { errorText } = await this.devtools.send('Page.navigate', { url: this.ownMove }).finally(() => {
      this.moving = false
    })
    if (errorText) throw new Error(`${errorText} loading '${address}'`)
  }

  /** The page as it looks now, as large as fits into a box. */
  async picture(box: Electron.Size): Promise<Buffer> {
    if (!this.devtools) throw new Error('The page is not open yet')
    const { cssVisualViewport: view } = await this.devtools.send('Page.getLayoutMetrics')
    const scale = Math.min(box.width / view.clientWidth, box.height / view.clientHeight)
    const clip = { x: 0, y: 0, width: view.clientWidth, height: view.clientHeight, scale }
    const { data } = await this.devtools.send('Page.captureScreenshot', { clip })
    return Buffer.from(data, 'base64')
  }

  private followDocuments(devtools: DevTools): void {
    devtools.on('Page.frameNavigated', ({ frame }) => {
      const known = this.frames.get(frame.id) ?? new WebFrame(this.id)
      this.frames.set(frame.id, known)
      known.url = toHost(frame.url + (frame.urlFragment ?? ''))
      if (known === this.mainFrame) this.emit('did-navigate', cancelable({}), known.url)
    })
    devtools.on('Page.downloadWillBegin', ({ url, suggestedFilename }) => {
      recorded.saveDialog = { title: toHost(url) }
      this.session.emit('will-download', cancelable({}), {
        getFilename: () => suggestedFilename,
        setSaveDialogOptions: (options: Electron.SaveDialogOptions) => (recorded.saveDialog = options),
      })
    })
    devtools.on('Page.navigatedWithinDocument', ({ frameId, url }) => {
      const frame = this.frames.get(frameId)
      if (frame) frame.url = toHost(url)
    })
    devtools.on('Page.domContentEventFired', () => {
      this.window.pageIsThere()
      if (usedByPerson) void devtools.send('Runtime.evaluate', { expression: STAY, userGesture: true }).catch(() => {})
    })
    devtools.on('Page.javascriptDialogOpening', ({ type }) => {
      if (type !== 'beforeunload') return
      const leaves = this.moving || this.isDestroyed()
      void devtools.send('Page.handleJavaScriptDialog', { accept: leaves }).catch(() => {})
      if (!leaves) this.window.close()
    })
    devtools.on('Page.windowOpen', ({ url }) => {
      this.openHandler?.({
        url: toHost(url),
        frameName: '',
        features: '',
        disposition: 'foreground-tab',
        referrer: { url: '', policy: 'default' },
      })
    })
    devtools.on('Inspector.targetCrashed', () => {
      this.emit('render-process-gone', cancelable({}), { reason: 'crashed', exitCode: 5 })
    })
  }

  private followWorlds(devtools: DevTools): void {
    devtools.on('Runtime.executionContextsCleared', () => this.worlds.clear())
    devtools.on('Runtime.executionContextDestroyed', ({ executionContextId }) => {
      this.worlds.delete(executionContextId)
    })
    devtools.on('Runtime.executionContextCreated', ({ context }) => {
      if (context.name !== PRELOAD_WORLD) return
      const { frameId } = context.auxData as { frameId: string }
      const frame = this.frames.get(frameId) ?? new WebFrame(this.id)
      this.frames.set(frameId, frame)
      this.worlds.set(context.id, frame)
      this.tell({ looks: this.window.looks }, context.id)
    })
    devtools.on('Runtime.bindingCalled', ({ payload, executionContextId }) => {
      void this.receive(decode(payload) as PageMessage, executionContextId)
    })
  }

  private async receive(message: PageMessage, world: number): Promise<void> {
    const frame = this.worlds.get(world)
    if (!frame) return
    const { id, channel, args } = message
    const reply =
      channel === PERMISSION_CHANNEL
        ? { id: id ?? 0, value: await this.session.decide(this, frame, args[0] as Question) }
        : await ipcMain.receive(this, frame, message)
    if (reply) this.tell(reply, world)
  }

  private tell(message: HostMessage, world = this.mainWorld()): void {
    if (world === undefined) return
    const text = encode(message)
    const isLarge = text.length > PACKED_FROM
    const sent = isLarge ? encode(gzipSync(text, { level: 1 })) : text
    const expression = `receiveFromHost(${JSON.stringify(sent)}, ${isLarge})`
    void this.devtools?.send('Runtime.evaluate', { expression, contextId: world, silent: true }).catch(() => {})
  }

  private mainWorld(): number | undefined {
    return [...this.worlds].find(([, frame]) => frame === this.mainFrame)?.[0]
  }

  private async addPreload(devtools: DevTools): Promise<void> {
    if (!this.preferences.preload) return
    const preload = readFileSync(this.preferences.preload, 'utf8')
    const secret = JSON.stringify(randomUUID())
    const looks = JSON.stringify(this.window.looks)
    const run = `function (require) { const module = { exports: {} }, exports = module.exports; ${preload}\n}`
    const add = (source: string, worldName?: string) =>
      devtools.send('Page.addScriptToEvaluateOnNewDocument', { source: `(() => {${pageSide};${source}})()`, worldName })
    await Promise.all([
      devtools.send('Runtime.addBinding', { name: 'sendToHost', executionContextName: PRELOAD_WORLD }),
      add(`worlds.openPageWorld(${secret}, ${looks})`),
      add(`worlds.openPreloadWorld(${secret}, ${run})`, PRELOAD_WORLD),
    ])
  }

  /** Chromium can't call the host's check handler, so its answers are stored before the page loads. */
  private async applyChecks(address: string): Promise<void> {
    if (!isOwn(toBrowser(address))) return
    const { origin } = new URL(toBrowser(address))
    const chromium = await browser()
    const settings = STORED_PERMISSIONS.map(({ name, permission, mediaType }) => {
      const setting = this.session.checks(this, permission, address, mediaType) ? 'granted' : 'denied'
      return chromium.send('Browser.setPermission', { origin, permission: { name }, setting })
    })
    await Promise.all(settings)
  }
}
