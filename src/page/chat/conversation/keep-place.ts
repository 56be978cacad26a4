import { Component, type ReactNode, type RefObject } from 'react'

/** Closer to the end than this counts as being there. */
const END_SLACK = 32

export const isAtEnd = ({ scrollHeight, scrollTop, clientHeight }: Element): boolean =>
  scrollHeight - scrollTop - clientHeight <= END_SLACK

interface Place {
  element: Element
  top: number
}

interface KeepPlaceProps {
  scroller: RefObject<HTMLElement | null>
  /** Whether the reader was at the end when they last moved. */
  following: RefObject<boolean>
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
    return scroller && !this.props.following.current ? firstInView(scroller) : null
  }

  override componentDidUpdate(before: KeepPlaceProps, _state: unknown, place: Place | null) {
    const scroller = this.props.scroller.current
    if (!scroller) return
    const { ownNewest, following } = this.props
    const wrote = ownNewest !== undefined && ownNewest !== before.ownNewest
    if (wrote) following.current = true
    if (following.current) scroller.scrollTop = scroller.scrollHeight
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
