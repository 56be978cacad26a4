import { Component, type ReactNode, type RefObject } from 'react'

/** Within this many pixels of the end, the list counts as scrolled to the end. */
const END_SLACK = 32

/** The scroll position relative to the end of the list. */
export interface EndOfList {
  /** The last scroll stopped at the end, so the list sticks to the end as it grows. */
  following: boolean
  /** The scrollable distance at the last measurement. */
  range: number
}

const rangeOf = ({ scrollHeight, clientHeight }: Element) => scrollHeight - clientHeight

export function goToEnd(scroller: Element, end: EndOfList): void {
  scroller.scrollTop = scroller.scrollHeight
  end.following = true
  end.range = rangeOf(scroller)
}

/** Updates `end` on scroll. A changed range means that content grew (an image loaded), not that the user left. */
export function noteScroll(scroller: Element, end: EndOfList): void {
  const range = rangeOf(scroller)
  if (end.following && range !== end.range) return goToEnd(scroller, end)
  end.following = range - scroller.scrollTop <= END_SLACK
  end.range = range
}

interface Place {
  element: Element
  top: number
}

interface KeepPlaceProps {
  scroller: RefObject<HTMLElement | null>
  end: RefObject<EndOfList>
  /** The user's own message, while it is the newest: sending one always scrolls to the end. */
  ownNewest: string | undefined
  children: ReactNode
}

/**
 * Keeps the first visible message in position when content changes above or below it, or sticks to the end while
 * `following`. A class, because only `getSnapshotBeforeUpdate` sees the DOM before the commit.
 */
export class KeepPlace extends Component<KeepPlaceProps> {
  override getSnapshotBeforeUpdate(): Place | null {
    const scroller = this.props.scroller.current
    return scroller && !this.props.end.current.following ? firstInView(scroller) : null
  }

  override componentDidUpdate(before: KeepPlaceProps, _state: unknown, place: Place | null) {
    const scroller = this.props.scroller.current
    if (!scroller) return
    const { ownNewest, end } = this.props
    const wrote = ownNewest !== undefined && ownNewest !== before.ownNewest
    if (wrote || end.current.following) goToEnd(scroller, end.current)
    else if (place?.element.isConnected) {
      const moved = place.element.getBoundingClientRect().top - place.top
      if (moved !== 0) scroller.scrollTop += moved
    }
  }

  override render() {
    return this.props.children
  }
}

/** Binary search for the first row that reaches into the viewport. */
function firstInView(scroller: Element): Place | null {
  const rows = scroller.querySelectorAll('[data-message]')
  const edge = scroller.getBoundingClientRect().top
  let low = 0
  let high = rows.length
  while (low < high) {
    const middle = (low + high) >> 1
    if ((rows[middle] as Element).getBoundingClientRect().bottom > edge) high = middle
    else low = middle + 1
  }
  const element = rows[low]
  return element ? { element, top: element.getBoundingClientRect().top } : null
}
