/** The host sends six requests at once. During a call the chat, the poll, Mute and Leave need the others. */
const MOST_AT_ONCE = 4

/** Sends a call's signals a few at a time: the lowest rank first, and those of one rank in the order they came in. */
export class SignalQueue {
  private readonly waiting: { rank: number; start: () => void }[] = []
  private sending = 0

  async run(rank: number, send: () => Promise<unknown>): Promise<void> {
    if (this.sending < MOST_AT_ONCE) this.sending++
    else {
      await new Promise<void>(start => {
        this.waiting.splice(this.waiting.findLastIndex(held => held.rank <= rank) + 1, 0, { rank, start })
      })
    }
    try {
      await send()
    } finally {
      // Its place goes straight to the next one.
      const next = this.waiting.shift()
      if (next) next.start()
      else this.sending--
    }
  }
}
