import { type PointerEvent, type RefObject, useEffect, useState } from 'react'

/**
 * Whether the pointer is over the element. Enter and leave events get lost when what lies under the pointer goes away,
 * such as a menu that was just used, so every move from one element to another is looked at.
 */
export function usePointed(element: RefObject<HTMLElement | null>) {
  const [pointed, setPointed] = useState(false)
  useEffect(() => {
    if (!pointed) return
    const onOver = ({ target }: Event) => {
      if (!element.current?.contains(target as Node)) setPointed(false)
    }
    document.addEventListener('pointerover', onOver)
    return () => document.removeEventListener('pointerover', onOver)
  }, [pointed, element])

  const handlers = {
    // A dialog opened from the element reports here too, but lies elsewhere.
    onPointerOver: (event: PointerEvent) => {
      if (event.currentTarget.contains(event.target as Node)) setPointed(true)
    },
    onPointerLeave: () => setPointed(false),
  }
  return [pointed, handlers] as const
}
