const finishing = new Set<Promise<unknown>>()

/** Marks work that a sign-out, a company switch or quitting waits for, though only for a few seconds. */
export function finishBeforeLeaving<T>(work: Promise<T>): Promise<T> {
  finishing.add(work)
  return work.finally(() => finishing.delete(work))
}

/** One request often follows another, as in a queue of messages, so the work is over once none has followed. */
export async function untilFinished(): Promise<void> {
  while (finishing.size > 0) {
    await Promise.allSettled(finishing)
    await new Promise(resolve => setTimeout(resolve))
  }
}
