import { Door, type Looks } from './door'
import { type Ask, guardPermissions } from './guards'

/** Runs before the page's own scripts, in their world. */
export function openPageWorld(secret: string, looks: Looks): void {
  const door = new Door('page', secret)
  door.onExpose = (name, members) => {
    if (name === '$permissions') guardPermissions(members.ask as Ask)
    else Object.defineProperty(window, name, { value: Object.freeze(members), enumerable: true })
  }
  followWindow(door, looks)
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
  // Swallows Chromium's own, later event for a change that the page has already been told of.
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
  // Chromium gives it to a page that is clicked.
  window.addEventListener(
    'pointerdown',
    ({ isTrusted }) => isTrusted && door.onLooks({ visible: !isHidden(), focused: true }),
    true,
  )
}
