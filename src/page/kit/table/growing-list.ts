import { type RefObject, useEffect, useState } from 'react'

const STEP = 50

/**
 * The records to draw: a long list appears with its first screens, and the rest comes as the person gets near
 * it. A thousand rows at once would hold up the page for longer than anyone needs to read the first ten.
 */
export function useGrowingList<T>(records: T[], list: RefObject<Element | null>): T[] {
  const [limit, setLimit] = useState(STEP)
  useEffect(() => {
    const last = list.current?.lastElementChild
    if (limit >= records.length || !last) return
    const observer = new IntersectionObserver(
      entries => {
        if (entries.some(entry => entry.isIntersecting)) setLimit(limit + STEP)
      },
      // Both the window and a box that scrolls inside it count as near.
      { rootMargin: '1200px', scrollMargin: '1200px' },
    )
    observer.observe(last)
    return () => observer.disconnect()
  }, [limit, records, list])
  return limit < records.length ? records.slice(0, limit) : records
}
