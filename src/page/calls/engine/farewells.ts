/** A farewell whose answer never comes must not keep anybody from the next call. */
const PATIENCE_MS = 3000

let last: Promise<unknown> = Promise.resolve()

/** Marks a request that leaves or ends a call. Arriving after the next start, it would end that call too. */
export function sayFarewell<T>(farewell: Promise<T>): Promise<T> {
  last = Promise.allSettled([last, farewell])
  return farewell
}

/** Whoever starts or joins a call waits for this first. */
export const untilLeft = (): Promise<unknown> =>
  Promise.race([last, new Promise(resolve => setTimeout(resolve, PATIENCE_MS))])
