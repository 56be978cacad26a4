export const MINUTE = 60_000
export const DAY = 1_440 * MINUTE

export type Time = Date | string | number

/** The company's date and time. It keeps running from wherever a test sets it. */
export class Clock {
  #offset = 0

  now(): number {
    return Date.now() + this.#offset
  }

  /** Now, or so many milliseconds from now, as the API writes a time. */
  iso(fromNowMs = 0): string {
    return new Date(this.now() + fromNowMs).toISOString()
  }

  set(time: Time): void {
    this.#offset = new Date(time).getTime() - Date.now()
  }

  advance(ms: number): void {
    this.#offset += ms
  }
}
