import { inTime } from './in-time'

/** The host sends six requests of a call at once. The poll, Mute and Leave need the others. */
const MOST_AT_ONCE = 4
/** A signal that the server refuses again and again is given up. */
const MOST_TRIES = 5

/** Sends a call's signals a few at a time: the lowest rank first, and those of one rank in the order they came in. */
export class SignalQueue {
  private readonly waiting: { rank: number; start: () => void }[] = []
  private sending = 0
  /** Wakes the signals that the server didn't take. */
  private failed: (() => void)[] = []

  async run(rank: number, send: (signal: AbortSignal) => Promise<unknown>): Promise<void> {
    for (let tries = 1; ; tries++) {
      try {
        return await this.sendInTurn(rank, send)
      } catch (error) {
        if (tries === MOST_TRIES) throw error
        await new Promise<void>(wake => this.failed.push(wake))
      }
    }
  }

  /** Sends again what has failed. To be called when the server has answered something else. */
  retry(): void {
    for (const wake of this.failed.splice(0)) wake()
  }

  private async sendInTurn(rank: number, send: (signal: AbortSignal) => Promise<unknown>): Promise<void> {
    if (this.sending < MOST_AT_ONCE) this.sending++
    else {
      await new Promise<void>(start => {
        this.waiting.splice(this.waiting.findLastIndex(held => held.rank <= rank) + 1, 0, { rank, start })
      })
    }
    try {
      await inTime(send)
    } finally {
      // Its place goes straight to the next one.
      const next = this.waiting.shift()
      if (next) next.start()
      else this.sending--
    }
  }
}
