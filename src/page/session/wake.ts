import { isLooking } from '../desktop/visibility'

const GAP_MS = 60_000
const TICK_MS = 15_000

/**
 * Calls `onWake` when the page is visible again after more than a minute, because the machine slept or the window was
 * hidden, and when the PC's clock was set. Returns the function that stops watching.
 */
export function watchWake(onWake: () => void): () => void {
  let lastSeen = Date.now()
  const check = () => {
    if (!isLooking()) return
    const before = lastSeen
    lastSeen = Date.now()
    if (Math.abs(lastSeen - before) > GAP_MS) onWake()
  }
  const timer = setInterval(check, TICK_MS)
  const stop = new AbortController()
  const { signal } = stop
  for (const event of ['visibilitychange', 'resume']) document.addEventListener(event, check, { signal })
  for (const event of ['focus', 'online', 'pageshow']) window.addEventListener(event, check, { signal })
  return () => {
    clearInterval(timer)
    stop.abort()
  }
}
