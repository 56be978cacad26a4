import { type PointerEvent, type RefObject, useEffect, useState } from 'react'

/**
 * Whether the pointer is over the element. Enter and leave events get lost when the node under the pointer is removed,
 * such as a menu that was just used, so every `pointerover` is checked instead.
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
    // React also bubbles events from a portalled dialog, which is outside the element in the DOM.
    onPointerOver: (event: PointerEvent) => {
      if (event.currentTarget.contains(event.target as Node)) setPointed(true)
    },
    onPointerLeave: () => setPointed(false),
  }
  return [pointed, handlers] as const
}
