import { VeltoApiError } from '@velto/api-client/errors'

// Together half a minute at most, also on a server that never answers.
const ANSWER_MS = 20_000
const LOOK_MS = 8_000

/** Looks for a message of the user's own that was taken since the first try. */
export type Look<T> = (signal: AbortSignal) => Promise<T | undefined>

/** A message that may have been taken: its answer was lost, and none since has shown it. */
export class LostAnswer extends VeltoApiError {
  /** Rejects while the server doesn't answer. */
  readonly hasArrived: () => Promise<boolean>

  constructor(cause: VeltoApiError, hasArrived: () => Promise<boolean>) {
    super(cause)
    this.hasArrived = hasArrived
  }
}

const isRefusal = (error: unknown) => error instanceof VeltoApiError && error.status >= 400 && error.status < 500

/**
 * If only the answer to a message was lost, `look` finds it, and it counts as sent. Without `look`, nothing is known of
 * the conversation.
 */
export async function sendOnce<T>(send: (signal: AbortSignal) => Promise<T>, look: Look<T> | undefined): Promise<T> {
  try {
    return await send(AbortSignal.timeout(ANSWER_MS))
  } catch (error) {
    if (!look || !(error instanceof VeltoApiError) || isRefusal(error)) throw error
    const find = () =>
      look(AbortSignal.timeout(LOOK_MS)).catch((failure: unknown) => {
        if (!isRefusal(failure)) throw failure
      })
    const taken = await find().catch(() => {})
    if (taken) return taken
    throw new LostAnswer(error, () => find().then(Boolean))
  }
}

/** The files and recordings whose answer was lost. Trying again sends the same object. */
const lostFiles = new WeakMap<Blob, LostAnswer>()

export async function sendFileOnce<T>(
  file: Blob,
  send: () => Promise<unknown>,
  look: Look<T> | undefined,
): Promise<void> {
  if (await lostFiles.get(file)?.hasArrived()) return
  try {
    await sendOnce<unknown>(send, look)
  } catch (error) {
    if (error instanceof LostAnswer) lostFiles.set(file, error)
    throw error
  }
}
