import { ignoreFailure } from '../../log'

/** A farewell whose answer never comes must not keep anybody from the next call. */
export const FAREWELL_WAIT_MS = 3000

let last: Promise<unknown> = Promise.resolve()

/** Marks a request that leaves or ends a call. Arriving after the next start, it would end that call too. */
export function sayFarewell<T>(farewell: Promise<T>): Promise<T> {
  last = Promise.allSettled([last, farewell])
  return farewell
}

/**
 * Leaves, declines or ends a call. It asks twice if need be: the others would go on seeing this person, or hear it ring
 * for nobody. A later second time could end the next call.
 */
export async function hangUp(request: () => Promise<unknown>): Promise<void> {
  const began = performance.now()
  const again = (error: unknown) => {
    if (performance.now() - began > 1000) throw error
    return request()
  }
  await sayFarewell(request().catch(again)).catch(ignoreFailure('hanging up'))
}

/**
 * Starts or joins a call once the last one is left. The entry leaves again for somebody who gave up meanwhile, and so
 * the next entry waits for all of it.
 */
export const enterInTurn = <T>(entry: () => Promise<T>): Promise<T> =>
  sayFarewell(Promise.race([last, new Promise(resolve => setTimeout(resolve, FAREWELL_WAIT_MS))]).then(entry))
