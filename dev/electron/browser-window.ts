import { EventEmitter } from 'node:events'
import { app } from './app'
import { browser, openWindow } from './browser'
import { cancelable } from './cancelable'
import type { Looks } from './page/door'
import { recorded } from './recorded'
import { WebContents } from './web-contents'

type Used =
  | 'center'
  | 'close'
  | 'destroy'
  | 'flashFrame'
  | 'focus'
  | 'getBounds'
  | 'getTitle'
  | 'hide'
  | 'id'
  | 'isDestroyed'
  | 'isFocused'
  | 'isMinimized'
  | 'isVisible'
  | 'loadURL'
  | 'minimize'
  | 'removeMenu'
  | 'restore'
  | 'setOverlayIcon'
  | 'setPosition'
  | 'show'
  | 'showInactive'

const windows = new Set<BrowserWindow>()

export class BrowserWindow extends EventEmitter implements Pick<Electron.BrowserWindow, Used> {
  static readonly getAllWindows = (): BrowserWindow[] => [...windows]
  static readonly fromWebContents = (contents: WebContents): BrowserWindow => contents.window

  readonly id: number
  readonly webContents: WebContents
  private title: string
  private shown: boolean
  private focused = false
  private minimized = false
  private covered = false
  private destroyed = false
  private readonly bounds: Electron.Rectangle
  /** Electron lets a page paint before its window is first shown, unless told otherwise. */
  private paints: boolean
  private loaded = false
  private ready = false
  private readonly opened: Promise<void>

  constructor(options: Electron.BrowserWindowConstructorOptions = {}) {
    super()
    this.title = options.title ?? app.getName()
    this.shown = options.show !== false
    this.paints = this.shown || options.paintWhenInitiallyHidden !== false
    windows.add(this)
    this.webContents = new WebContents(this, options.webPreferences ?? {})
    this.id = this.webContents.id
    this.bounds = { x: 0, y: 0, width: options.width ?? 800, height: options.height ?? 600 }
    this.opened = this.open(this.bounds)
    // `loadURL` reports the failure.
    this.opened.catch(() => {})
    if (this.shown) this.focus()
    if (!this.paints) this.appear()
  }

  /** What the page is told of its window. */
  get looks(): Looks {
    return { visible: this.paints && !this.minimized && !this.covered, focused: this.focused }
  }

  private async open({ width, height }: Electron.Rectangle): Promise<void> {
    const targetId = await openWindow(String(this.id))
    await this.webContents.attach(targetId)
    const chromium = await browser()
    // A page without scripts can't cancel `beforeunload`, so its window just closes.
    chromium.on('Target.targetDestroyed', closed => {
      if (closed.targetId === targetId) this.destroy()
    })
    const { windowId } = await chromium.send('Browser.getWindowForTarget', { targetId })
    await chromium.send('Browser.setContentsSize', { windowId, width, height })
  }

  async loadURL(address: string): Promise<void> {
    await this.opened
    await this.webContents.load(address)
  }

  pageIsThere(): void {
    this.loaded = true
    this.becomeReady()
  }

  private becomeReady(): void {
    if (this.ready || !this.loaded || !this.paints) return
    this.ready = true
    this.emit('ready-to-show')
  }

  show(): void {
    this.showInactive()
    this.focus()
  }

  showInactive(): void {
    this.shown = true
    this.paints = true
    this.appear()
    this.emit('show')
    this.becomeReady()
  }

  hide(): void {
    this.shown = false
    this.paints = false
    this.setFocused(false)
    this.appear()
    this.emit('hide')
  }

  minimize(): void {
    this.minimized = true
    this.setFocused(false)
    this.appear()
    this.emit('minimize')
  }

  restore(): void {
    this.minimized = false
    this.appear()
    this.emit('restore')
    this.focus()
  }

  /** For tests: the screen is locked, or another window covers this one wholly. */
  cover(covered: boolean): void {
    this.covered = covered && !app.hostSwitches.includes('--disable-backgrounding-occluded-windows')
    this.appear()
  }

  focus(): void {
    if (!this.shown || this.minimized) return
    for (const other of windows) if (other !== this) other.setFocused(false)
    this.setFocused(true)
  }

  private setFocused(focused: boolean): void {
    if (this.focused === focused) return
    this.focused = focused
    this.webContents.show(this.looks)
    const event = focused ? 'focus' : 'blur'
    this.emit(event)
    this.webContents.emit(event)
  }

  /** Chromium has no hidden windows, but it throttles a minimised one in the same way. */
  private appear(): void {
    this.webContents.show(this.looks)
    void this.opened
      .then(() => this.setBounds({ windowState: this.looks.visible ? 'normal' : 'minimized' }))
      .catch(() => {})
  }

  private async setBounds(bounds: { windowState: 'normal' | 'minimized' }): Promise<void> {
    const chromium = await browser()
    const { windowId } = await chromium.send('Browser.getWindowForTarget', { targetId: this.webContents.targetId })
    await chromium.send('Browser.setWindowBounds', { windowId, bounds })
  }

  getBounds(): Electron.Rectangle {
    return { ...this.bounds }
  }

  setPosition(x: number, y: number): void {
    Object.assign(this.bounds, { x, y })
  }

  center(): void {
    this.setPosition(0, 0)
  }

  isVisible(): boolean {
    return this.shown
  }

  isFocused(): boolean {
    return this.focused
  }

  isMinimized(): boolean {
    return this.minimized
  }

  isDestroyed(): boolean {
    return this.destroyed
  }

  getTitle(): string {
    return this.title
  }

  removeMenu(): void {}

  setOverlayIcon(icon: Electron.NativeImage | null, description: string): void {
    recorded.overlay = { icon, description }
  }

  flashFrame(flashing: boolean): void {
    recorded.flashing = flashing
  }

  close(): void {
    const event = cancelable({})
    this.emit('close', event)
    if (!event.defaultPrevented) this.destroy()
  }

  destroy(): void {
    if (this.destroyed) return
    this.destroyed = true
    windows.delete(this)
    void this.opened.then(() => this.closePage()).catch(() => {})
    this.emit('closed')
    if (windows.size === 0) app.allWindowsClosed()
  }

  private async closePage(): Promise<void> {
    await (await browser()).send('Target.closeTarget', { targetId: this.webContents.targetId })
  }
}

app.closeWindows = () => {
  for (const window of windows) window.close()
  return windows.size === 0
}
