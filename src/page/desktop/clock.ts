import { useSyncExternalStore } from 'react'
import { deviceZone, todayInZone } from '../dates'
import { isLooking, onLookingChange } from './visibility'

/** One timer for all that is drawn from the day or the place of the device. It rests while nobody looks. */
const TICK_MS = 60_000

const followers = new Set<() => void>()
let zone = deviceZone()
let stop: () => void

function tick(): void {
  if (!isLooking()) return
  zone = deviceZone()
  for (const follower of followers) follower()
}

function followClock(follower: () => void): () => void {
  if (followers.size === 0) {
    const timer = setInterval(tick, TICK_MS)
    const forgetLooking = onLookingChange(tick)
    stop = () => {
      clearInterval(timer)
      forgetLooking()
    }
  }
  followers.add(follower)
  return () => {
    followers.delete(follower)
    if (followers.size === 0) stop()
  }
}

/** The device's time zone, which changes when the PC travels. */
export const useDeviceZone = (): string => useSyncExternalStore(followClock, () => zone)

/** Today in a zone, as "YYYY-MM-DD". Whatever is drawn from it follows at midnight and after a night in the tray. */
export const useToday = (shownZone: string): string => useSyncExternalStore(followClock, () => todayInZone(shownZone))
