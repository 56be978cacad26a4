import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { focusBeneath } from '../kit'
import { type CheckRequest, useCall } from './context'

const isByKeyboard = () => document.activeElement?.matches(':focus-visible') ?? false

/**
 * After a call or its device check people write on in its conversation, also those who had begun a sentence beside the
 * call. Only whoever starts and leaves it by keyboard returns to the button that started it: for all others a space
 * there would call again.
 */
export function useWriteAfterCall(
  isOwn: (call: Pick<CheckRequest, 'channelId' | 'outsideId'>) => boolean,
  box: () => HTMLElement | null | undefined,
): void {
  const { checking, running, joined } = useCall()
  const call = running ?? checking
  const isOwnCall = call !== null && isOwn(call)
  const endedByItself = running !== null && joined === null
  const startedByKeyboard = useRef(false)
  const writeOn = useEffectEvent((always: boolean) => {
    const text = box()
    if (text && (always || !startedByKeyboard.current || !isByKeyboard())) focusBeneath(text)
  })
  // Before the device check takes the focus from that button.
  useLayoutEffect(() => {
    if (isOwnCall) startedByKeyboard.current = isByKeyboard()
  }, [isOwnCall])
  useEffect(() => {
    // Deferred, because the call first returns the focus to that button, which a space would press.
    if (isOwnCall) return () => queueMicrotask(() => writeOn(endedByItself))
  }, [isOwnCall, endedByItself])
}
