import { type RefObject, useEffect, useState } from 'react'

/** What a window shows as it opens; the rest follows a frame later. */
const FIRST = 15
const STEP = 50

/**
 * The records to render: a long list starts with its first screenful and grows as the user scrolls near its end.
 * Rendering a thousand rows at once would block the page.
 */
export function useGrowingList<T>(records: T[], list: RefObject<Element | null>): T[] {
  const [limit, setLimit] = useState(FIRST)
  useEffect(() => {
    const last = list.current?.lastElementChild
    if (limit >= records.length || !last) return
    const observer = new IntersectionObserver(
      entries => {
        if (entries.some(entry => entry.isIntersecting)) setLimit(limit + STEP)
      },
      // The margin applies both to the viewport and to scroll containers inside it.
      { rootMargin: '1200px', scrollMargin: '1200px' },
    )
    observer.observe(last)
    return () => observer.disconnect()
  }, [limit, records, list])
  return limit < records.length ? records.slice(0, limit) : records
}
