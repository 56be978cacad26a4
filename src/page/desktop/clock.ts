import { useSyncExternalStore } from 'react'
import { deviceZone, todayInZone } from '../dates'
import { isLooking, onLookingChange } from './visibility'

let zone = deviceZone()

/** One timer for all that is drawn from the time, the day or the place of the device. It rests while nobody looks. */
function timerEvery(stepMs: number) {
  const followers = new Set<() => void>()
  let stop: () => void

  function tick(): void {
    if (!isLooking()) return
    zone = deviceZone()
    for (const follower of followers) follower()
  }

  return (follower: () => void): (() => void) => {
    if (followers.size === 0) {
      const timer = setInterval(tick, stepMs)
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
}

const SECOND_MS = 1000
const HALF_MINUTE_MS = 30_000
const MINUTE_MS = 60_000
const eachSecond = timerEvery(SECOND_MS)
const eachHalfMinute = timerEvery(HALF_MINUTE_MS)

/** The device's time zone, which changes when the PC travels. */
export const useDeviceZone = (): string => useSyncExternalStore(eachHalfMinute, () => zone)

/** Today in a zone, as "YYYY-MM-DD". Whatever is drawn from it follows at midnight and after a night in the tray. */
export const useToday = (shownZone: string): string =>
  useSyncExternalStore(eachHalfMinute, () => todayInZone(shownZone))

/** Whether a time to the minute has passed. The minute that runs has not. */
export const hasPassed = (instant: string | null): boolean =>
  instant !== null && Date.parse(instant) + MINUTE_MS <= Date.now()

export const useHasPassed = (instant: string | null): boolean =>
  useSyncExternalStore(eachHalfMinute, () => hasPassed(instant))

const nowInSteps = (stepMs: number): number => Math.floor(Date.now() / stepMs) * stepMs

/** The time in milliseconds, to the half minute. */
export const useNow = (): number => useSyncExternalStore(eachHalfMinute, () => nowInSteps(HALF_MINUTE_MS))

/** The time in milliseconds, to the second. */
export const useNowInSeconds = (): number => useSyncExternalStore(eachSecond, () => nowInSteps(SECOND_MS))
