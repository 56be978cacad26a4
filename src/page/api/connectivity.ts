import type { Transport } from '@velto/api-client'
import { VeltoApiError } from '@velto/api-client/errors'
import { useSyncExternalStore } from 'react'
import { getTransport } from './client'

type Reach = 'reachable' | 'unreachable'

const PROBE_TIMEOUT_MS = 8000

/**
 * Sends a small request to the company server; any response counts as reachable. While nobody is signed in the host
 * refuses the request, which says nothing about the network, so `browserSaysOffline` decides.
 */
export async function probeReachability(
  transport: Transport,
  browserSaysOffline: () => boolean,
  timeoutMs = PROBE_TIMEOUT_MS,
): Promise<Reach> {
  try {
    await transport.request({ method: 'GET', path: '/auth/me', signal: AbortSignal.timeout(timeoutMs) })
    return 'reachable'
  } catch (error) {
    if (!(error instanceof VeltoApiError) || error.code === 'network_error') return 'unreachable'
    return error.status > 0 || !browserSaysOffline() ? 'reachable' : 'unreachable'
  }
}

/** `navigator.onLine` flips with every blip, so going offline is confirmed by a probe first. */
export class ConnectivityMonitor {
  readonly #probe: () => Promise<Reach>
  readonly #browserSaysOffline: () => boolean
  readonly #confirmAfterMs: number
  readonly #recheckEveryMs: number
  readonly #listeners = new Set<() => void>()
  #state: 'online' | 'offline' = 'online'
  #confirming = false
  #recheckTimer: ReturnType<typeof setTimeout> | undefined

  constructor(
    probe: () => Promise<Reach>,
    browserSaysOffline: () => boolean = () => false,
    confirmAfterMs = 3000,
    recheckEveryMs = 15_000,
  ) {
    this.#probe = probe
    this.#browserSaysOffline = browserSaysOffline
    this.#confirmAfterMs = confirmAfterMs
    this.#recheckEveryMs = recheckEveryMs
  }

  isOnline = (): boolean => this.#state === 'online'

  subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => this.#listeners.delete(listener)
  }

  async suspect(): Promise<void> {
    if (!this.isOnline() || this.#confirming) return
    this.#confirming = true
    try {
      if (await this.#reaches()) return
      if (!this.#browserSaysOffline()) {
        await new Promise(resolve => setTimeout(resolve, this.#confirmAfterMs))
        if (await this.#reaches()) return
      }
      this.#set('offline')
      this.#recheckLater()
    } finally {
      this.#confirming = false
    }
  }

  async recheckNow(): Promise<void> {
    if (this.isOnline()) return
    clearTimeout(this.#recheckTimer)
    if (await this.#reaches()) {
      clearTimeout(this.#recheckTimer)
      this.#set('online')
    } else if (!this.isOnline()) this.#recheckLater()
  }

  #recheckLater(): void {
    clearTimeout(this.#recheckTimer)
    this.#recheckTimer = setTimeout(() => void this.recheckNow(), this.#recheckEveryMs)
  }

  async #reaches(): Promise<boolean> {
    return (await this.#probe().catch(() => 'unreachable')) === 'reachable'
  }

  #set(state: 'online' | 'offline'): void {
    if (state === this.#state) return
    this.#state = state
    for (const listener of this.#listeners) listener()
  }
}

let monitor: ConnectivityMonitor | undefined

function getConnectivityMonitor(): ConnectivityMonitor {
  if (monitor) return monitor
  const browserSaysOffline = () => !navigator.onLine
  const made = new ConnectivityMonitor(() => probeReachability(getTransport(), browserSaysOffline), browserSaysOffline)
  window.addEventListener('offline', () => void made.suspect())
  window.addEventListener('online', () => void made.recheckNow())
  if (browserSaysOffline()) void made.suspect()
  monitor = made
  return made
}

const subscribe = (listener: () => void) => getConnectivityMonitor().subscribe(listener)
const isOnline = () => getConnectivityMonitor().isOnline()

/** Whether the company server can be reached, as far as anyone knows. */
export const useIsOnline = (): boolean => useSyncExternalStore(subscribe, isOnline, () => true)
