import { isAnswerLost } from '@velto/api-client/errors'
import { use, useEffect, useLayoutEffect, useRef } from 'react'
import { describeMeetingsError } from '../errors'
import { useTranslate } from '../i18n'
import { ToastContext, type ToastMessage } from '../kit'
import { useMutationOnce } from './use-mutation-once'

/**
 * One write of a screen. `write` runs to its end whichever screen is open by then. `failure` is for a
 * `WriteFailure` beside the control; if the control is gone when the write fails, a toast tells it instead.
 *
 * `isStored` says whether the page shows by now what was sent. A lost answer is forgotten then.
 */
export function useWrite<Input = void, Answer = unknown>(
  fallbackKey: string,
  write: (input: Input) => Promise<Answer>,
  isStored?: (sent: Input) => boolean,
) {
  const t = useTranslate()
  const tellIfGone = useToastAfterLeaving()
  const mutation = useMutationOnce({
    mutationFn: write,
    onError(error) {
      const title = t(fallbackKey)
      const { message } = describeMeetingsError(error, t, fallbackKey)
      tellIfGone({ variant: 'danger', title, description: message !== title && message })
    },
  })
  useLayoutEffect(() => {
    if (isAnswerLost(mutation.error) && isStored?.(mutation.variables as Input)) mutation.reset()
  })
  return { ...mutation, failure: { error: mutation.error, fallbackKey } }
}

/** Tells a failure by a toast once the component that would have shown it is gone. */
export function useToastAfterLeaving() {
  const toasts = use(ToastContext)
  const isShown = useRef(false)
  useEffect(() => {
    isShown.current = true
    return () => void (isShown.current = false)
  }, [])
  return (toast: Omit<ToastMessage, 'id' | 'duration'>) => {
    if (!isShown.current) toasts?.show({ ...toast, duration: 0 })
  }
}
