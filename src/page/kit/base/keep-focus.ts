const CONTROL = 'a, button, input, select, textarea'

/** Where the keyboard waits until a screen or the person gives it a better place. */
let resting: Element | null = null

/** Puts the keyboard where nothing happens on Enter, and from where Tab and Escape go on as before. */
function rest(place: HTMLElement): boolean {
  const foreign = !place.hasAttribute('tabindex')
  if (foreign) {
    place.tabIndex = -1
    place.style.outline = 'none'
  }
  const leave = () => {
    // Another window has the keyboard; here it is still in its place.
    if (document.activeElement === place) return
    place.removeEventListener('blur', leave)
    resting = null
    if (!foreign) return
    place.removeAttribute('tabindex')
    place.style.outline = ''
  }
  place.focus({ preventScroll: true })
  if (document.activeElement !== place) {
    leave()
    return false
  }
  resting = place
  place.addEventListener('blur', leave)
  return true
}

/** Gives the keyboard a place of the screen's choice when the control that had it went away or went dead. */
export function catchFocus(element: HTMLElement | null | undefined): void {
  const active = document.activeElement
  const isLost = !active || active === document.body || active === resting || active.matches(':disabled')
  if (isLost) element?.focus({ preventScroll: true })
}

/** A control that is switched off while it works gets the keyboard back, unless the person has moved on. */
function waitFor(control: HTMLElement) {
  const place = control.parentElement
  if (!place || !rest(place)) return
  const observer = new MutationObserver(() => {
    observer.disconnect()
    if (document.activeElement === place) control.focus({ preventScroll: true })
  })
  observer.observe(control, { attributeFilter: ['disabled'] })
}

type Way = { parent: Element; at: number }[]

/** The parents of an element and its place among their children, the nearest first. */
export function wayTo(element: Element): Way {
  const way: Way = []
  let child = element
  // The body itself is no place: having the focus there is what being lost means.
  while (child.parentElement?.matches('body *')) {
    way.push({ parent: child.parentElement, at: [...child.parentElement.children].indexOf(child) })
    child = child.parentElement
  }
  return way
}

/** Moves the keyboard to what took the place of an element that is gone. */
export function focusHeir(way: Way): boolean {
  const left = way.find(({ parent }) => parent.isConnected)
  if (!left) return false
  const heir = left.parent.children[left.at] ?? left.parent.lastElementChild
  // Never a control: a second press of the same key would set it off.
  const places = [heir?.matches(CONTROL) ? null : heir, left.parent]
  return places.some(place => place instanceof HTMLElement && rest(place))
}

/**
 * The browser drops the focus of a control that is removed or switched off: Escape no longer reaches the dialog
 * around it, and a screen reader starts over. Here what took the control's place gets the focus.
 */
export function keepFocus(): void {
  document.addEventListener('focusout', ({ target, relatedTarget }) => {
    if (relatedTarget || !(target instanceof HTMLElement)) return
    // What is about to be removed still stands in its place.
    const way = wayTo(target)
    queueMicrotask(() => {
      if (document.activeElement !== document.body) return
      if (!target.isConnected) focusHeir(way)
      else if (target.matches(':disabled')) waitFor(target)
    })
  })
}
