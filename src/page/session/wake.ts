import { isLooking } from '../desktop/visibility'

const WAKE_GAP_MS = 60_000
const WAKE_TICK_MS = 15_000

interface WakeOptions {
  onWake: () => void
  now?: () => number
  gapMs?: number
  tickMs?: number
}

/**
 * Calls `onWake` when the page is visible again after more than a minute, because the machine slept or the window was
 * hidden, when the person comes back from a minute in another window, and when the PC's clock was set. Returns the
 * function that stops watching.
 */
export function watchWake({ onWake, now = () => Date.now(), gapMs = WAKE_GAP_MS, tickMs = WAKE_TICK_MS }: WakeOptions) {
  let lastSeen = now()
  const check = () => {
    if (!isLooking()) return
    const before = lastSeen
    lastSeen = now()
    if (Math.abs(lastSeen - before) > gapMs) onWake()
  }
  let leftAt: number | null = null
  const leave = () => (leftAt = now())
  const comeBack = () => {
    if (leftAt !== null && now() - leftAt > gapMs) onWake()
    leftAt = null
  }
  const timer = setInterval(check, tickMs)
  const stop = new AbortController()
  const { signal } = stop
  for (const event of ['visibilitychange', 'resume']) document.addEventListener(event, check, { signal })
  for (const event of ['focus', 'online', 'pageshow']) window.addEventListener(event, check, { signal })
  window.addEventListener('blur', leave, { signal })
  window.addEventListener('focus', comeBack, { signal })
  return () => {
    clearInterval(timer)
    stop.abort()
  }
}
