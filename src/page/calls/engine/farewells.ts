import { ignoreFailure } from '../../log'
import { ANSWER_WAIT_MS, inTime } from './in-time'

/** Long enough for a farewell that is answered only when it is asked for the second time. */
export const FAREWELL_WAIT_MS = ANSWER_WAIT_MS + 2000

let last: Promise<unknown> = Promise.resolve()
/** Gives up the farewells that the next entry has waited for in vain. */
let unheard = new AbortController()

/** Marks a request that leaves or ends a call. Arriving after the next start, it would end that call too. */
export function sayFarewell<T>(farewell: Promise<T>): Promise<T> {
  last = Promise.allSettled([last, farewell])
  return farewell
}

/**
 * Leaves, declines or ends a call. It asks twice if need be: the others would go on seeing this person, or hear it ring
 * for nobody.
 */
export async function hangUp(request: (signal: AbortSignal) => Promise<unknown>): Promise<void> {
  const { signal } = unheard
  const ask = () => inTime(timeout => request(AbortSignal.any([timeout, signal])))
  await sayFarewell(ask().catch(ask)).catch(ignoreFailure('hanging up'))
}

/**
 * Starts or joins a call once the last one is left. The entry leaves again for somebody who gave up meanwhile, and so
 * the next entry waits for all of it, but not for an answer that never comes.
 */
export function enterInTurn<T>(entry: () => Promise<T>): Promise<T> {
  const patience = new Promise(resolve => setTimeout(resolve, FAREWELL_WAIT_MS))
  const earlier = unheard
  unheard = new AbortController()
  const enter = () => {
    earlier.abort()
    return entry()
  }
  return sayFarewell(Promise.race([last, patience]).then(enter))
}
