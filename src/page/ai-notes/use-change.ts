import { type MutateOptions, useMutation, type UseMutationOptions } from '@tanstack/react-query'
import { useRef } from 'react'
import { apiErrorMessage } from '../errors'
import { useI18n } from '../i18n'
import { useToastAfterLeaving } from '../writes/use-write'

/** `useMutation` for a change of a note. If it fails once the note has been closed, a toast tells it. */
export function useChange<Answer, Input = void>(
  options: Omit<UseMutationOptions<Answer, Error, Input>, 'onError' | 'onSettled'>,
) {
  const { t, has } = useI18n()
  const tellIfGone = useToastAfterLeaving()
  // A button is disabled only a moment after its request began: too late for the second click of a double click.
  const isRunning = useRef(false)
  const mutation = useMutation({
    ...options,
    onError(error) {
      const description = apiErrorMessage(error, t, has)
      tellIfGone({ variant: 'danger', title: t('meetings.notes.changeFailed'), description })
    },
    onSettled: () => void (isRunning.current = false),
  })

  function mutate(input: Input, more?: MutateOptions<Answer, Error, Input>) {
    if (isRunning.current) return
    isRunning.current = true
    mutation.mutate(input, more)
  }
  return { ...mutation, mutate }
}
