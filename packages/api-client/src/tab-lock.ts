import { parseRecord } from './json'

export type Exclusively = <T>(work: () => Promise<T>) => Promise<T>

export interface LeaseOptions {
  storage: Storage | null
  tabId: string
  ttlMs: number
  pollMs: number
}

interface RenewalLease {
  /** The id of the tab that holds it. */
  owner: string
  until: number
}

const LEASE_KEY = 'velto.refresh.lease'

export const lockOf =
  (locks: LockManager): Exclusively =>
  async work =>
    await locks.request('velto-refresh', work)

/** Stands in for the lock manager where a browser has none; without storage the work runs unguarded. */
export const leaseOf =
  ({ storage, tabId, ttlMs, pollMs }: LeaseOptions): Exclusively =>
  async work => {
    const holder = (): string | null => {
      const { owner, until } = parseRecord(storage?.getItem(LEASE_KEY) ?? '')
      const left = Number(until) - Date.now()
      // More is left than a lease lasts when the clock was set back.
      return typeof owner === 'string' && left > 0 && left <= ttlMs ? owner : null
    }
    const pause = () => new Promise(resolve => setTimeout(resolve, pollMs))
    try {
      while (storage && holder() !== tabId) {
        // Two tabs may write at once: after the pause both read who wrote last.
        const lease: RenewalLease = { owner: tabId, until: Date.now() + ttlMs }
        if (holder() === null) storage.setItem(LEASE_KEY, JSON.stringify(lease))
        await pause()
      }
    } catch {
      // A storage that fails is no reason to stay signed out.
    }
    try {
      return await work()
    } finally {
      try {
        if (holder() === tabId) storage?.removeItem(LEASE_KEY)
      } catch {
        // The lease runs out by itself.
      }
    }
  }
