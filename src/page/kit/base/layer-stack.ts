import { focusedOrLost, notePlace } from './keep-focus'

/** The open layers of the page, the lowest first. Only the top one handles key events. */
export const LAYER_STACK: HTMLElement[] = []

const remembered = new WeakMap<Element, HTMLElement>()
const covered = new Set<Element>()
let savedOverflow: string | undefined

export function isTopLayer(element: Element | null): boolean {
  return element !== null && LAYER_STACK.at(-1) === element
}

export function layerOf(element: Element | null): HTMLElement | null {
  return element?.closest<HTMLElement>('[data-modal-layer], [data-drawer-layer]') ?? null
}

/** The element that had focus when the layer opened, and gets it back on close. */
export function rememberedFocusOf(layer: Element): HTMLElement | undefined {
  return remembered.get(layer)
}

/** Lets a layer that opened in a closing one's place, where nothing had focus, return it to what opened that one. */
export function inheritFocus(layer: Element, opener: HTMLElement): void {
  if (!remembered.has(layer)) remembered.set(layer, opener)
}

/** Focuses an element of the page or of a layer, at once or when the layer above it closes. */
export function focusBeneath(element: HTMLElement): void {
  const top = LAYER_STACK.at(-1)
  if (top && !top.contains(element)) remembered.set(top, element)
  else element.focus()
}

export function hasNonPageLayer(): boolean {
  return LAYER_STACK.some(layer => !layer.hasAttribute('data-document-page'))
}

/** Copies the anchor's styling attributes to a portalled layer, which can't inherit them. */
export function copyContext(layer: HTMLElement, anchor: Element | null) {
  for (const name of ['data-area', 'data-density', 'data-stage']) {
    const value = anchor?.closest(`[${name}]`)?.getAttribute(name)
    if (value == null) layer.removeAttribute(name)
    else layer.setAttribute(name, value)
  }
}

/** The focused element or, if that is inside a closing layer, the element that the layer will return focus to. */
function lastingFocus(): HTMLElement | undefined {
  const left = new Set<Element>()
  let focused = focusedOrLost()
  for (;;) {
    const layer = layerOf(focused)
    if (!layer || LAYER_STACK.includes(layer) || left.has(layer)) break
    left.add(layer)
    focused = remembered.get(layer) ?? null
  }
  return focused instanceof HTMLElement && focused !== document.body ? focused : undefined
}

const isStage = (layer: Element) => layer.hasAttribute('data-stage-layer')

/** On top, unless a stage covers the place that the layer was opened from. */
function depthFor(layer: HTMLElement, anchor: Element | null): number {
  const stage = LAYER_STACK.findIndex(isStage)
  const isCovered = stage >= 0 && !isStage(layer) && !LAYER_STACK.slice(stage).some(open => open.contains(anchor))
  return isCovered ? stage : LAYER_STACK.length
}

export function pushLayer(layer: HTMLElement, anchor: Element | null): void {
  copyContext(layer, anchor)
  const focused = lastingFocus()
  if (focused) {
    notePlace(focused)
    remembered.set(layer, focused)
  } else remembered.delete(layer)
  LAYER_STACK.splice(depthFor(layer, anchor), 0, layer)
  applyLayerStack()
}

export function removeLayer(layer: HTMLElement): void {
  const at = LAYER_STACK.indexOf(layer)
  if (at >= 0) LAYER_STACK.splice(at, 1)
  layer.inert = false
  // A layer opened from this one would give the focus back to a control that is about to vanish.
  const heir = remembered.get(layer)
  for (const other of LAYER_STACK) {
    const target = remembered.get(other)
    if (target && heir && layer.contains(target)) remembered.set(other, heir)
  }
  applyLayerStack()
}

function applyLayerStack(): void {
  for (const [depth, layer] of LAYER_STACK.entries()) {
    layer.style.setProperty('--layer-depth', String(depth))
    layer.inert = depth < LAYER_STACK.length - 1
  }
  for (const rail of document.querySelectorAll<HTMLElement>('[data-app-sidebar]'))
    rail.inert = LAYER_STACK.some(isStage)
  lockScrolling()
  coverRegions()
}

function lockScrolling() {
  const { style } = document.body
  if (LAYER_STACK.length > 0 && savedOverflow === undefined) {
    savedOverflow = style.overflow
    style.overflow = 'hidden'
  } else if (LAYER_STACK.length === 0 && savedOverflow !== undefined) {
    style.overflow = savedOverflow
    savedOverflow = undefined
  }
}

function coverRegions() {
  const host = document.querySelector('[data-document-page-host]')
  const all = !host || LAYER_STACK.some(layer => layer.getAttribute('data-layer-covers') !== 'host')
  for (const region of document.querySelectorAll<HTMLElement>('[data-layer-covered]')) {
    if (LAYER_STACK.length > 0 && (all || region.hasAttribute('data-document-page-host'))) {
      if (!region.inert) {
        region.inert = true
        covered.add(region)
      }
    } else if (covered.delete(region)) {
      region.inert = false
    }
  }
  if (LAYER_STACK.length === 0) covered.clear()
}
