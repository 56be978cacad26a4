import { Component, type ReactNode, type RefObject } from 'react'

interface KeepRowsProps {
  scroller: RefObject<HTMLElement | null>
  children: ReactNode
}

interface View {
  scrollTop: number
  /** The rows in view, with their distance from the list's start. */
  rows: Map<Element, number>
}

/**
 * Keeps a scrolled list in place when news reorder it; the browser alone would follow a row that rises to the top. A
 * class, because only `getSnapshotBeforeUpdate` sees the DOM before the commit.
 */
export class KeepRows extends Component<KeepRowsProps> {
  override getSnapshotBeforeUpdate(): View | null {
    const scroller = this.props.scroller.current
    if (!scroller || scroller.scrollTop === 0) return null
    const { scrollTop } = scroller
    const { top, bottom } = scroller.getBoundingClientRect()
    const rows = new Map<Element, number>()
    for (const row of scroller.querySelectorAll('button')) {
      const at = row.getBoundingClientRect().top
      if (at >= top && at < bottom) rows.set(row, at + scrollTop)
    }
    return { scrollTop, rows }
  }

  override componentDidUpdate(_before: KeepRowsProps, _state: unknown, view: View | null) {
    const scroller = this.props.scroller.current
    if (!scroller || !view) return
    const moves = [...view.rows]
      .filter(([row]) => row.isConnected)
      .map(([row, before]) => row.getBoundingClientRect().top + scroller.scrollTop - before)
      .sort((a, b) => a - b)
    // What most of them did: the row that rose is not followed.
    scroller.scrollTop = view.scrollTop + (moves[moves.length >> 1] ?? 0)
  }

  override render() {
    return this.props.children
  }
}
