import { hashKey, type MutateOptions, useMutation, type UseMutationOptions } from '@tanstack/react-query'
import { useEffect, useId, useRef } from 'react'
import { stillWaiting } from '../kit'

/** `useMutation` for buttons: a double click counts once, and what is pressed last is sent last. */
export function useMutationOnce<Answer, Input = void>(options: UseMutationOptions<Answer, Error, Input>) {
  const mutation = useMutation({ scope: { id: useId() }, ...options })
  // A button is disabled only a moment after its request began, and enabled at once by a quick server.
  const last = useRef({ key: '', isRunning: false, isSamePress: (): boolean => false })
  useEffect(() => {
    if (!mutation.isPending) last.current.isRunning = false
  })
  function mutate(input: Input, more?: MutateOptions<Answer, Error, Input>) {
    const { isRunning, isSamePress } = last.current
    const key = hashKey([input])
    if (key === last.current.key && (isRunning || isSamePress())) return
    last.current = { key, isRunning: true, isSamePress: stillWaiting() }
    mutation.mutate(input, more)
  }
  return { ...mutation, mutate }
}
