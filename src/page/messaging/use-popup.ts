import { type KeyboardEvent, type RefObject, useEffect } from 'react'

/**
 * Closes what the first button of the box opened: on a press elsewhere, and on Escape, which leads back to the button.
 * Gives the box its key handler.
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
