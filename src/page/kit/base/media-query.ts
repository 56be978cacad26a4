import { useCallback, useSyncExternalStore } from 'react'

/** Where this matches, a date field opens its calendar as a sheet. */
export const PHONE_SCREEN_QUERY = '(max-width: 39.99rem)'
/** Where this matches, a table shows cards. */
export const NARROW_SCREEN_QUERY = '(max-width: 47.99rem)'

const listFor = (query: string) => (typeof matchMedia === 'function' ? matchMedia(query) : null)

export function useMediaQuery(query: string): boolean {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const list = listFor(query)
      list?.addEventListener('change', onChange)
      return () => list?.removeEventListener('change', onChange)
    },
    [query],
  )
  return useSyncExternalStore(
    subscribe,
    () => listFor(query)?.matches ?? false,
    () => false,
  )
}
