import { type KeyboardEvent, type RefObject, useEffect } from 'react'

/**
 * Closes the popup on a press outside `box`, and on Escape, which also returns focus to the first button in `box`.
 * Returns the key handler for `box`.
 */
export function usePopup(box: RefObject<HTMLElement | null>, open: boolean, setOpen: (open: boolean) => void) {
  useEffect(() => {
    if (!open) return
    const onPress = ({ target }: PointerEvent) => {
      if (!box.current?.contains(target as Node)) setOpen(false)
    }
    document.addEventListener('pointerdown', onPress, true)
    return () => document.removeEventListener('pointerdown', onPress, true)
  }, [box, open, setOpen])

  return (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !open) return
    event.stopPropagation()
    setOpen(false)
    box.current?.querySelector('button')?.focus()
  }
}
