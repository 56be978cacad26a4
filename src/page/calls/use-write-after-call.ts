import { useEffect, useEffectEvent } from 'react'
import { focusBeneath } from '../kit'

/** After a call people write on in its conversation, also those who had begun a sentence beside the call. */
export function useWriteAfterCall(isInCall: boolean, box: () => HTMLElement | null | undefined): void {
  const writeOn = useEffectEvent(() => {
    const text = box()
    if (text) focusBeneath(text)
  })
  useEffect(() => {
    // Deferred, because the call first returns the focus to the button that started it, which a space would press.
    if (isInCall) return () => queueMicrotask(writeOn)
  }, [isInCall])
}
