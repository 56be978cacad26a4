import { ignoreFailure } from '../../log'

const MAX_UPLOAD_LANES = 3

/** Numbers chunks in recording order. Those of one lane are handled in turn, and the lanes side by side. */
export class Lanes {
  #tails: Promise<unknown>[]
  #nextSeq = 0

  constructor(wished = 1) {
    const count = Math.min(MAX_UPLOAD_LANES, Math.max(1, Math.floor(wished)))
    this.#tails = Array.from({ length: count }, () => Promise.resolve())
  }

  get count(): number {
    return this.#tails.length
  }

  add(work: (seq: number) => Promise<void>): void {
    const seq = this.#nextSeq++
    const lane = seq % this.count
    this.#tails[lane] = this.#tails[lane]!.then(() => work(seq)).catch(ignoreFailure('handling a chunk of a note'))
  }

  /** From now on one lane, which begins when all have ended. */
  fold(): void {
    this.#tails = [this.drained()]
  }

  drained(): Promise<unknown> {
    return Promise.all(this.#tails)
  }
}
