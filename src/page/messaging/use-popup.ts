import { type KeyboardEvent, type RefObject, useLayoutEffect, useRef } from 'react'
import { usePressOutside } from '../kit'

/**
 * Closes the popup on a press outside `box`, and on Escape, which also returns the focus to what had it before.
 * Returns the key handler for `box`.
 */
export function usePopup(box: RefObject<HTMLElement | null>, open: boolean, setOpen: (open: boolean) => void) {
  const before = useRef<Element>(null)
  useLayoutEffect(() => {
    if (open) before.current = document.activeElement
  }, [open])
  usePressOutside(open, () => setOpen(false), box)

  return (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !open) return
    event.stopPropagation()
    setOpen(false)
    if (before.current instanceof HTMLElement) before.current.focus()
  }
}
