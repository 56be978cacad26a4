import { hashKey, type MutateOptions, useMutation, type UseMutationOptions } from '@tanstack/react-query'
import { useEffect, useId, useRef } from 'react'

/** `useMutation` for buttons: a double click counts once, and what is pressed last is sent last. */
export function useMutationOnce<Answer, Input = void>(options: UseMutationOptions<Answer, Error, Input>) {
  const mutation = useMutation({ scope: { id: useId() }, ...options })
  // A button is disabled only a moment after its request began: too late for the second click.
  const running = useRef('')
  useEffect(() => {
    if (!mutation.isPending) running.current = ''
  })
  function mutate(input: Input, more?: MutateOptions<Answer, Error, Input>) {
    const key = hashKey([input])
    if (running.current === key) return
    running.current = key
    mutation.mutate(input, more)
  }
  return { ...mutation, mutate }
}
