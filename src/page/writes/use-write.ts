import { hashKey, type MutateOptions, useMutation } from '@tanstack/react-query'
import { use, useEffect, useRef } from 'react'
import { describeMeetingsError } from '../errors'
import { useTranslate } from '../i18n'
import { ToastContext, type ToastMessage } from '../kit'

/**
 * One write of a meetings screen. `write` runs to its end whichever screen is open by then. `failure` is for a
 * `WriteFailure` beside the control; if the control is gone when the write fails, a toast tells it instead.
 */
export function useWrite<Input = void, Answer = unknown>(
  fallbackKey: string,
  write: (input: Input) => Promise<Answer>,
) {
  const t = useTranslate()
  const tellIfGone = useToastAfterLeaving()
  const mutation = useMutation({
    mutationFn: write,
    onError(error) {
      const title = t(fallbackKey)
      const { message } = describeMeetingsError(error, t, fallbackKey)
      tellIfGone({ variant: 'danger', title, description: message !== title && message })
    },
  })

  // A control is disabled only a moment after its write began: too late for the second click of a double click.
  const running = useRef('')
  useEffect(() => {
    if (!mutation.isPending) running.current = ''
  })
  function mutate(input: Input, options?: MutateOptions<Answer, Error, Input>) {
    const key = hashKey([input])
    if (running.current === key) return
    running.current = key
    mutation.mutate(input, options)
  }
  return { ...mutation, mutate, failure: { error: mutation.error, fallbackKey } }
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
