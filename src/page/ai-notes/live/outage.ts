import { isAnswerLost, VeltoApiError } from '@velto/api-client/errors'

const PROBE_EVERY_MS = 5000

export const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

/** No answer came, or the server says that it can't serve now: it may do so while it restarts. */
export const isOutage = (error: unknown): boolean =>
  isAnswerLost(error) || (error instanceof VeltoApiError && error.status >= 500)

interface OutageWatch {
  /** A small request; any other answer ends the wait, also a refusal. */
  probe(): Promise<unknown>
  isOver(): boolean
  onCutOff(isCutOff: boolean): void
}

/** Returns a function that resolves when the server can be reached. Those who wait at once share one series of probes. */
export function outageWaiter({ probe, isOver, onCutOff }: OutageWatch): () => Promise<void> {
  let waiting: Promise<void> | null = null
  const isCutOff = async () => !isOver() && (await probe().then(() => false, isOutage))

  async function wait() {
    if (!(await isCutOff())) return
    onCutOff(true)
    do await pause(PROBE_EVERY_MS)
    while (await isCutOff())
    onCutOff(false)
  }
  return () => (waiting ??= wait().finally(() => (waiting = null)))
}
