import { hashKey, type MutateOptions, useMutation, type UseMutationOptions } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'

/** `useMutation` for a button: a double click counts once. */
export function useMutationOnce<Answer, Input = void>(options: UseMutationOptions<Answer, Error, Input>) {
  const mutation = useMutation(options)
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
