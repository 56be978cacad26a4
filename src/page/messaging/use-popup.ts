import { type KeyboardEvent, type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { isComposing, usePressOutside } from '../kit'

/**
 * Closes the popup on a press outside `box`, and on Escape, also where somebody who opened it with the mouse types on.
 * `close` also returns its focus to what had that before.
 */
export function usePopup(box: RefObject<HTMLElement | null>, open: boolean, setOpen: (open: boolean) => void) {
  const before = useRef<HTMLElement>(null)
  usePressOutside(open, () => setOpen(false), box)

  function close() {
    setOpen(false)
    if (box.current?.contains(document.activeElement)) before.current?.focus()
  }

  function onKeyDown(event: KeyboardEvent | globalThis.KeyboardEvent) {
    if (event.key !== 'Escape' || !open || isComposing(event)) return
    event.stopPropagation()
    close()
  }

  const onKeyBefore = useEffectEvent(onKeyDown)
  useLayoutEffect(() => {
    if (!open) return
    const place = document.activeElement as HTMLElement
    const onKey = (event: globalThis.KeyboardEvent) => onKeyBefore(event)
    before.current = place
    place.addEventListener('keydown', onKey)
    return () => place.removeEventListener('keydown', onKey)
  }, [open])

  return { close, onKeyDown }
}
