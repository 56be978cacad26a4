import { VeltoApiError, VeltoNonApiResponseError } from '@velto/api-client/errors'

const PROBE_EVERY_MS = 5000

export const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

/** Nothing answered, or only a proxy that has lost its server. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof VeltoNonApiResponseError
    ? error.status >= 500
    : error instanceof VeltoApiError && error.code === 'network_error'

interface OutageWatch {
  /** A small request; any answer of the server ends the wait, also a refusal. */
  probe(): Promise<unknown>
  isOver(): boolean
  onCutOff(isCutOff: boolean): void
}

/** Returns a function that resolves when the server can be reached. Those who wait at once share one series of probes. */
export function outageWaiter({ probe, isOver, onCutOff }: OutageWatch): () => Promise<void> {
  let waiting: Promise<void> | null = null
  const isCutOff = async () => !isOver() && (await probe().then(() => false, isUnanswered))

  async function wait() {
    if (!(await isCutOff())) return
    onCutOff(true)
    do await pause(PROBE_EVERY_MS)
    while (await isCutOff())
    onCutOff(false)
  }
  return () => (waiting ??= wait().finally(() => (waiting = null)))
}
