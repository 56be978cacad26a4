import type { KeyboardEvent, RefObject } from 'react'
import { usePressOutside } from '../kit'

/**
 * Closes the popup on a press outside `box`, and on Escape, which also returns focus to the first button in `box`.
 * Returns the key handler for `box`.
 */
export function usePopup(box: RefObject<HTMLElement | null>, open: boolean, setOpen: (open: boolean) => void) {
  usePressOutside(open, () => setOpen(false), box)

  return (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !open) return
    event.stopPropagation()
    setOpen(false)
    box.current?.querySelector('button')?.focus()
  }
}
