const CONTROL = 'a, button, input, select, textarea'

/** The element that holds focus temporarily, until a screen or the user moves it. */
let resting: Element | null = null

/** Parks focus on a non-interactive element, where Enter does nothing and Tab and Escape still work. */
export function rest(place: HTMLElement): boolean {
  const foreign = !place.hasAttribute('tabindex')
  if (foreign) {
    place.tabIndex = -1
    place.style.outline = 'none'
  }
  const leave = () => {
    // The window lost focus, but the element is still the active one.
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

/** Focuses `element` only if focus was lost, because the focused control was removed or disabled. */
export function catchFocus(element: HTMLElement | null | undefined): void {
  const active = document.activeElement
  const isLost = !active || active === document.body || active === resting || active.matches(':disabled')
  if (isLost) element?.focus({ preventScroll: true })
}

/** Returns focus to a control when it is enabled again, unless the user has moved focus meanwhile. */
function waitFor(control: HTMLElement): boolean {
  const place = control.parentElement
  if (!place || !rest(place)) return false
  const observer = new MutationObserver(() => {
    observer.disconnect()
    if (document.activeElement === place) control.focus({ preventScroll: true })
  })
  observer.observe(control, { attributeFilter: ['disabled'] })
  return true
}

/** An element's ancestors, nearest first, each with the index of the child that leads to it. */
type Way = { parent: Element; at: number }[]

/** Where an element stood when it had the focus last. */
const ways = new WeakMap<Element, Way>()

/** Notes where a focused element stands, unless it has been removed. */
export function notePlace(element: Element): void {
  if (!element.isConnected) return
  const way: Way = []
  let child = element
  // Stop below the body: focus on the body is what counts as lost.
  while (child.parentElement?.matches('body *')) {
    way.push({ parent: child.parentElement, at: [...child.parentElement.children].indexOf(child) })
    child = child.parentElement
  }
  ways.set(element, way)
}

/** Moves focus to whatever replaced a removed element, or to its nearest remaining ancestor. */
function focusHeir(element: Element): boolean {
  const left = ways.get(element)?.find(({ parent }) => parent.isConnected)
  if (!left) return false
  const heir = left.parent.children[left.at] ?? left.parent.lastElementChild
  // Never a control: a second press of the same key would activate it.
  const places = [heir?.matches(CONTROL) ? null : heir, left.parent]
  return places.some(place => place instanceof HTMLElement && rest(place))
}

/** Focuses an element that had the focus before or, if it can't take it any more, the nearest place that can. */
export function returnFocus(element: HTMLElement): boolean {
  if (!element.isConnected) return focusHeir(element)
  if (element.matches(':disabled')) return waitFor(element)
  element.focus({ preventScroll: true })
  // Focus may only have rested there, and what is hidden can't even do that.
  return document.activeElement === element || rest(element) || focusHeir(element)
}

/** The focused element that is being removed, until focus has moved on. */
let lost: Element | null = null

/** The focused element, also if the press that it took has just removed it. */
export const focusedOrLost = (): Element | null =>
  document.activeElement === document.body ? lost : document.activeElement

/**
 * The browser drops focus when the focused control is removed or disabled: Escape no longer reaches the dialog around
 * it, and a screen reader starts over. This listener moves focus to the nearest remaining element instead.
 */
export function keepFocus(): void {
  document.addEventListener('focusout', ({ target, relatedTarget }) => {
    if (relatedTarget || !(target instanceof HTMLElement)) return
    // Now, while an element that is being removed is still in the DOM.
    notePlace(target)
    lost = target
    queueMicrotask(() => {
      lost = null
      if (document.activeElement !== document.body) return
      if (!target.isConnected || target.matches(':disabled')) returnFocus(target)
    })
  })
}
