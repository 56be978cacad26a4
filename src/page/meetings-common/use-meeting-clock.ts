import { useEffect, useState } from 'react'

export const LIVE_BANNER_TICK_MS = 30_000

/** The time by which meetings count as on now. It is read again when it starts running, and every half minute. */
export function useMeetingClock(running: boolean): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    if (!running) return
    const tick = () => setNow(Date.now())
    tick()
    const clock = setInterval(tick, LIVE_BANNER_TICK_MS)
    return () => clearInterval(clock)
  }, [running])
  return now
}
