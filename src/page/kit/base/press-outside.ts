import { type RefObject, useEffect, useEffectEvent } from 'react'

/** Calls back for each press outside these elements, while what they open is on show. */
export function usePressOutside(open: boolean, onPress: () => void, ...inside: RefObject<Element | null>[]): void {
  const press = useEffectEvent(({ target }: PointerEvent) => {
    if (!inside.some(({ current }) => current?.contains(target as Node))) onPress()
  })
  useEffect(() => {
    if (!open) return
    document.addEventListener('pointerdown', press, true)
    return () => document.removeEventListener('pointerdown', press, true)
  }, [open])
}
