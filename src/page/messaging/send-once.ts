import type { ChatAttachment } from '@velto/api-client'
import { VeltoApiError } from '@velto/api-client/errors'

// Together half a minute at most, also on a server that never answers.
const ANSWER_MS = 20_000
const LOOK_MS = 8_000

/**
 * A message, file or recording, for as many tries as it takes. It has arrived once the store holds an own one like it
 * that is newer than all that was known at the first try, whoever brought it there.
 */
export interface Outgoing {
  post: (signal: AbortSignal) => Promise<unknown>
  /** Reads what the company holds of it into the store. */
  read: (signal: AbortSignal) => Promise<unknown>
  hasArrived: () => boolean
  /** Calls back when the store may hold more. */
  subscribe: (listener: () => void) => () => void
}

/** No answer came, and nothing has shown the message yet. It may have been taken all the same. */
export class LostAnswer extends VeltoApiError {
  readonly outgoing: Outgoing

  constructor(cause: VeltoApiError, outgoing: Outgoing) {
    super(cause)
    this.outgoing = outgoing
  }
}

const isRefusal = (error: unknown) => error instanceof VeltoApiError && error.status >= 400 && error.status < 500

/** Rejects while the company doesn't say. "Too many requests" says nothing; a conversation out of reach holds nothing. */
async function look({ read, hasArrived }: Outgoing): Promise<boolean> {
  await read(AbortSignal.timeout(LOOK_MS)).catch((error: unknown) => {
    if (!(error instanceof VeltoApiError && [403, 404].includes(error.status))) throw error
  })
  return hasArrived()
}

async function post(outgoing: Outgoing): Promise<void> {
  try {
    await outgoing.post(AbortSignal.timeout(ANSWER_MS))
  } catch (error) {
    if (!(error instanceof VeltoApiError) || isRefusal(error)) throw error
    if (!(await look(outgoing).catch(() => false))) throw new LostAnswer(error, outgoing)
  }
}

/** Settles with the answer, or as soon as the message has arrived. */
export async function sendOnce(outgoing: Outgoing): Promise<void> {
  let stop = () => {}
  const arrival = new Promise<void>(resolve => {
    stop = outgoing.subscribe(() => outgoing.hasArrived() && resolve())
  })
  await Promise.race([post(outgoing), arrival]).finally(stop)
}

export async function sendAgain({ outgoing }: LostAnswer): Promise<void> {
  if (!(await look(outgoing))) await sendOnce(outgoing)
}

/** The files and recordings whose answer was lost. Trying again sends the same object. */
const lostFiles = new WeakMap<Blob, LostAnswer>()

export async function sendFileOnce(file: Blob, outgoing: Outgoing): Promise<void> {
  const lost = lostFiles.get(file)
  try {
    await (lost ? sendAgain(lost) : sendOnce(outgoing))
  } catch (error) {
    if (error instanceof LostAnswer) lostFiles.set(file, error)
    throw error
  }
}

/** Whether a message brings this file. A recording has no name. */
export const brings =
  (file: Blob) =>
  ({ attachment }: { attachment?: ChatAttachment | null }): boolean =>
    attachment?.sizeBytes === file.size && (!(file instanceof File) || attachment.name === file.name)
