/** A hidden page is never told that it is idle. */
const LONGEST_WAIT_MS = 1000

/**
 * The first idle moment after `delayMs`, for work that must not slow the start. Without a delay it would come too soon:
 * the page is also idle while the first screen waits for its data.
 */
export const untilIdle = (delayMs: number): Promise<unknown> =>
  new Promise(resolve => setTimeout(() => requestIdleCallback(resolve, { timeout: LONGEST_WAIT_MS }), delayMs))
