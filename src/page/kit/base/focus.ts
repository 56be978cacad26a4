const STOPS = [
  'a[href]',
  'button:not(:disabled)',
  'input:not(:disabled)',
  'select:not(:disabled)',
  'textarea:not(:disabled)',
  'audio[controls]',
  'video[controls]',
  '[tabindex]',
]
  // Skip tabindex -1 (inactive tabs, grid cells): if one counted as the last stop, Tab would escape the trap.
  .map(stop => `${stop}:not([tabindex="-1"])`)
  .join()

/** What Tab stops at inside the container, in document order. */
export function focusableElements(container: Element): HTMLElement[] {
  return [...container.querySelectorAll<HTMLElement>(STOPS)].filter(element =>
    element.checkVisibility({ visibilityProperty: true }),
  )
}

interface TabEvent {
  key: string
  shiftKey: boolean
  preventDefault(): void
}

/** Cycles Tab through the panel's controls and those of each part beside it. Within a part the browser moves the focus. */
export function trapFocusAcross(event: TabEvent, panel: Element, beside: readonly Element[]): void {
  if (event.key !== 'Tab') return
  const inPanel = focusableElements(panel)
  const parts = [inPanel, ...beside.map(focusableElements)]
  const ring = parts.flat()
  const active = document.activeElement
  const at = ring.findIndex(element => element === active)
  const back = event.shiftKey
  let target: HTMLElement | undefined
  if (at >= 0) {
    if (!parts.some(part => part.at(back ? 0 : -1) === active)) return
    target = ring.at((at + (back ? -1 : 1)) % ring.length)
  } else if (active && panel.contains(active)) {
    // Focus is on a heading or plain text: continue from there in document order.
    const lies = back ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING
    const ahead = inPanel.filter(element => active.compareDocumentPosition(element) & lies)
    target = back ? (ahead.at(-1) ?? ring.at(-1)) : (ahead[0] ?? ring[inPanel.length] ?? ring[0])
  } else {
    target = back ? (inPanel.at(-1) ?? ring.at(-1)) : ring[0]
  }
  event.preventDefault()
  target?.focus()
}
