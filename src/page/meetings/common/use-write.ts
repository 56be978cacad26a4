import { useMutation } from '@tanstack/react-query'
import { use, useEffect, useRef } from 'react'
import { describeMeetingsError } from '../../errors'
import { useTranslate } from '../../i18n'
import { ToastContext } from '../../kit'

/**
 * One write of a meetings screen. `write` runs to its end whichever screen is open by then. `failure` is for a
 * `FailureLine` beside the control; if the control is gone when the write fails, a toast tells it instead.
 */
export function useWrite<Input = void, Answer = unknown>(
  fallbackKey: string,
  write: (input: Input) => Promise<Answer>,
) {
  const t = useTranslate()
  const toasts = use(ToastContext)
  const isShown = useRef(false)
  useEffect(() => {
    isShown.current = true
    return () => void (isShown.current = false)
  }, [])
  const mutation = useMutation({
    mutationFn: write,
    onError(error) {
      if (isShown.current) return
      const title = t(fallbackKey)
      const { message } = describeMeetingsError(error, t, fallbackKey)
      toasts?.show({ variant: 'danger', title, description: message !== title && message, duration: 0 })
    },
  })
  return { ...mutation, failure: { error: mutation.error, fallbackKey } }
}
