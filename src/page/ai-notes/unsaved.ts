import { unsent, useUnsent, type Unsent } from '../unsent'

/** The notes that this page is recording or writing now. A change of account empties it, which ends their uploads. */
export const takenHere = unsent(false)

/** `useState` for work that must outlast its view. */
export function useUnsentState<T>(held: Unsent<T>, key: string): [T, (value: T) => void] {
  return [useUnsent(held, key), value => held.put(key, value)]
}
