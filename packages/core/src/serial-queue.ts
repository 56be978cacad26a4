/** Each task waits for the one before, so what was asked for last is also done last. One that fails holds up none. */
export class SerialQueue {
  #last: Promise<unknown> = Promise.resolve()

  add<T>(task: () => Promise<T>): Promise<T> {
    const turn = this.#last.then(task)
    // The caller gets the rejection; the queue only waits.
    this.#last = turn.catch(() => {})
    return turn
  }

  /** Resolves when every task added so far has settled. */
  async settled(): Promise<void> {
    await this.#last
  }
}
