import { type KeyboardEvent, type RefObject, useLayoutEffect, useRef } from 'react'
import { usePressOutside } from '../kit'

/** Closes the popup on a press outside `box`, and on Escape. `close` also returns its focus to what had that before. */
export function usePopup(box: RefObject<HTMLElement | null>, open: boolean, setOpen: (open: boolean) => void) {
  const before = useRef<Element>(null)
  useLayoutEffect(() => {
    if (open) before.current = document.activeElement
  }, [open])
  usePressOutside(open, () => setOpen(false), box)

  function close() {
    setOpen(false)
    const hasFocus = box.current?.contains(document.activeElement)
    if (hasFocus && before.current instanceof HTMLElement) before.current.focus()
  }

  function onKeyDown(event: KeyboardEvent) {
    if (event.key !== 'Escape' || !open) return
    event.stopPropagation()
    close()
  }
  return { close, onKeyDown }
}
