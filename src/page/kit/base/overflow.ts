import { type RefObject, useLayoutEffect, useState } from 'react'

/** Whether the box's content overflows. A scrolling box must be focusable when nothing inside it is. */
export function useOverflow(active: boolean, box: RefObject<HTMLElement | null>): boolean {
  const [overflows, setOverflows] = useState(false)
  useLayoutEffect(() => {
    const element = box.current
    if (!active || !element) return
    const measure = () =>
      setOverflows(element.scrollHeight > element.clientHeight || element.scrollWidth > element.clientWidth)
    measure()
    const observer = new ResizeObserver(measure)
    for (const part of [element, ...element.children]) observer.observe(part)
    return () => observer.disconnect()
  }, [active, box])
  return overflows
}
