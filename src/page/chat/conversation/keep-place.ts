import { Component, type ReactNode, type RefObject } from 'react'

/** Closer to the end than this counts as being there. */
const END_SLACK = 32

/** Where the reader stands to the end of the list. */
export interface EndOfList {
  /** They were there when they last moved, and go with it. */
  following: boolean
  /** How far the list could be scrolled when this was last looked at. */
  range: number
}

const rangeOf = ({ scrollHeight, clientHeight }: Element) => scrollHeight - clientHeight

export function goToEnd(scroller: Element, end: EndOfList): void {
  scroller.scrollTop = scroller.scrollHeight
  end.following = true
  end.range = rangeOf(scroller)
}

/** Tells a reader who scrolls away from a picture that grows and moves the end away from them. */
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
  /** The person's own message, while it is the newest: writing it takes them to the end, wherever they are. */
  ownNewest: string | undefined
  children: ReactNode
}

/**
 * Holds the line that somebody reads where it is, whatever comes in above or below it, and follows the end for who is
 * there. It is a class because only `getSnapshotBeforeUpdate` sees the page as it was.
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

/** Messages lie one under the other: the first that reaches into the view is found by halving. */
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
