export interface Edges {
  top: number
  bottom: number
  left: number
  right: number
}

export interface Size {
  width: number
  height: number
}

export interface Place {
  top: number
  left: number
}

export interface ViewportBox {
  top: number
  bottom: number
  width: number
}

/** The part of the window that no on-screen keyboard covers. */
export function visualViewportBox(): ViewportBox {
  const view = window.visualViewport
  const top = view?.offsetTop ?? 0
  return { top, bottom: top + (view?.height ?? window.innerHeight), width: window.innerWidth }
}

const between = (low: number, value: number, high: number) => Math.max(low, Math.min(value, high))

/** Positions a picker below its field, or above if it doesn't fit and there is more room; always in the viewport. */
export function placePopover(anchor: Edges, panel: Size, viewport: ViewportBox, isRtl: boolean): Place {
  const gap = 4
  const margin = 8
  const below = viewport.bottom - anchor.bottom - gap - margin
  const above = anchor.top - viewport.top - gap - margin
  const top = below < panel.height && above > below ? anchor.top - gap - panel.height : anchor.bottom + gap
  const left = isRtl ? anchor.right - panel.width : anchor.left
  return {
    top: between(viewport.top + margin, top, viewport.bottom - panel.height - margin),
    left: between(margin, left, viewport.width - panel.width - margin),
  }
}

/** Where a menu goes: lined up with one edge of its trigger, on the side with room. */
export function placeMenu(trigger: Edges, popup: Size, view: Size, align: 'start' | 'end', isRtl: boolean): Place {
  const margin = 4
  const below = view.height - trigger.bottom - margin
  const above = trigger.top - margin
  const under = popup.height <= below || below >= above
  const left = (align === 'end') === isRtl ? trigger.left : trigger.right - popup.width
  return {
    top: under ? trigger.bottom + margin : Math.max(margin, trigger.top - margin - popup.height),
    left: between(margin, left, view.width - popup.width - margin),
  }
}
