import { type Callable, Door, type Looks } from './door'

type Ask = (permission: string, details: object) => Promise<boolean>

/** Runs before the page's own scripts, in their world. */
export function openPageWorld(secret: string, looks: Looks): void {
  const door = new Door('page', secret)
  door.onExpose = (name, members) => {
    if (name === '$permissions') guardMedia(members.ask as Ask)
    else Object.defineProperty(window, name, { value: Object.freeze(members), enumerable: true })
  }
  followWindow(door, looks)
}

/** Chromium would open the camera or the screen by its own rules; here the host decides first. */
function guardMedia(ask: Ask): void {
  if (!navigator.mediaDevices) return
  const guard = (
    name: 'getUserMedia' | 'getDisplayMedia',
    question: (wanted: MediaStreamConstraints) => Parameters<Ask>,
  ) => {
    const open = MediaDevices.prototype[name] as Callable
    const guarded = async function (this: MediaDevices, wanted: MediaStreamConstraints = {}): Promise<unknown> {
      if (!(await ask(...question(wanted)))) throw new DOMException('Permission denied', 'NotAllowedError')
      return open.call(this, wanted)
    }
    Object.defineProperty(MediaDevices.prototype, name, { value: guarded, writable: true, configurable: true })
  }
  guard('getUserMedia', ({ audio, video }) => [
    'media',
    { mediaTypes: [...(audio ? ['audio'] : []), ...(video ? ['video'] : [])] },
  ])
  guard('getDisplayMedia', ({ audio, video }) => [
    'display-capture',
    { videoRequested: video !== false, audioRequested: Boolean(audio) },
  ])
}

/**
 * A DevTools client may keep every page "visible" and "focused", and a headless window never loses the focus.
 * The host's window knows better.
 */
function followWindow(door: Door, first: Looks): void {
  let looks = first
  const reallyHidden = Object.getOwnPropertyDescriptor(Document.prototype, 'hidden')?.get
  const isHidden = (): boolean => !looks.visible || Boolean(reallyHidden?.call(document))
  Object.defineProperty(Document.prototype, 'hidden', { get: isHidden, configurable: true })
  Object.defineProperty(Document.prototype, 'visibilityState', {
    get: () => (isHidden() ? 'hidden' : 'visible'),
    configurable: true,
  })
  Object.defineProperty(Document.prototype, 'hasFocus', { value: () => looks.focused, configurable: true })

  let told = isHidden()
  // When Chromium rests the window a moment later, the page has heard of it already.
  document.addEventListener('visibilitychange', event => {
    // A person may bring a hidden window back from the taskbar, where Electron would have left no trace of it.
    if (event.isTrusted && !reallyHidden?.call(document)) looks = { visible: true, focused: true }
    if (isHidden() === told) event.stopImmediatePropagation()
    told = isHidden()
  })
  door.onLooks = next => {
    const focusChanged = next.focused !== looks.focused
    looks = next
    if (isHidden() !== told) document.dispatchEvent(new Event('visibilitychange', { bubbles: true }))
    if (focusChanged) window.dispatchEvent(new Event(next.focused ? 'focus' : 'blur'))
  }
}
