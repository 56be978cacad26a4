import type { LobbyEntry } from '@velto/api-client'

interface Knock extends LobbyEntry {
  status: 'waiting' | 'admitted' | 'denied'
  /** In `performance.now()`. */
  heardAt: number
  onAdmit: (() => void) | undefined
}

/** Nobody says that they have stopped waiting: they stop asking. */
const GIVEN_UP_MS = 8000

/** Who waits to be admitted to a call. */
export class Lobby {
  readonly #knocks = new Map<string, Knock>()

  /** With `onAdmit`, somebody whom no program plays: they wait without asking. */
  knock(entry: LobbyEntry, onAdmit?: () => void): void {
    this.#knocks.set(entry.id, {
      ...entry,
      status: 'waiting',
      heardAt: onAdmit ? Infinity : performance.now(),
      onAdmit,
    })
  }

  /** Asking keeps a person in the lobby. */
  statusOf(id: string): Knock['status'] | undefined {
    const knock = this.#knocks.get(id)
    if (knock) knock.heardAt = performance.now()
    return knock?.status
  }

  /** False if nobody waits under this id. */
  decide(id: string, admit: boolean): boolean {
    const knock = this.#knocks.get(id)
    if (knock?.status !== 'waiting') return false
    knock.status = admit ? 'admitted' : 'denied'
    if (admit) knock.onAdmit?.()
    return true
  }

  forget(id: string): void {
    this.#knocks.delete(id)
  }

  entries(): LobbyEntry[] {
    return [...this.#knocks.values()]
      .filter(({ status, heardAt }) => status === 'waiting' && performance.now() - heardAt < GIVEN_UP_MS)
      .map(({ id, name, colleague }) => ({ id, name, colleague }))
  }
}
