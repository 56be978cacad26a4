import type { ChatAttachment } from '@velto/api-client'
import { isRefusal, VeltoApiError } from '@velto/api-client/errors'
import { untilAborted } from '@velto/api-client/exchange'

// Together half a minute at most, also on a server that never answers.
const ANSWER_MS = 20_000
export const LOOK_MS = 8_000

type Message = { seq: number; body: string | null; attachment?: ChatAttachment | null }

/** A conversation or thread, at the moment that something goes out to it. */
export interface Place {
  /** The newest `seq` known. Infinity where none is: an old message would pass for the new one. */
  newest: number
  /** The user's own messages, as far as the store holds them by now. */
  own: () => readonly Message[]
  /** Reads the company's newest into the store. */
  read: (signal: AbortSignal) => Promise<unknown>
  subscribe: (listener: () => void) => () => void
}

/** A text, file or recording, for as many tries as it takes. */
export interface Outgoing extends Place {
  content: string | Blob
  /** How many like it the company had taken at the first try without showing them yet. */
  ahead?: number | undefined
  post: (signal: AbortSignal) => Promise<unknown>
}

/** Whether the store holds an own message like it that is newer than all known at the first try, whoever brought it. */
export function hasArrived({ newest, own, content, ahead = 0 }: Outgoing): boolean {
  const isLikeIt = ({ seq, body, attachment }: Message) => {
    if (seq <= newest) return false
    if (typeof content === 'string') return body === content
    // A recording has no name.
    return attachment?.sizeBytes === content.size && (!(content instanceof File) || attachment.name === content.name)
  }
  return own().filter(isLikeIt).length > ahead
}

/** No answer came, and nothing has shown the message yet. It may have been taken all the same. */
export class LostAnswer extends VeltoApiError {
  readonly outgoing: Outgoing

  constructor(cause: VeltoApiError, outgoing: Outgoing) {
    super(cause)
    this.outgoing = outgoing
  }
}

/**
 * Rejects while the company doesn't say, as with "too many requests", or to somebody who is out of the conversation:
 * once back in, they would send it twice.
 */
async function look(outgoing: Outgoing): Promise<boolean> {
  const signal = AbortSignal.timeout(LOOK_MS)
  // It may first wait for a page that was asked for earlier.
  await untilAborted(outgoing.read(signal), signal)
  return hasArrived(outgoing)
}

async function post(outgoing: Outgoing): Promise<void> {
  try {
    await outgoing.post(AbortSignal.timeout(ANSWER_MS))
  } catch (error) {
    if (!(error instanceof VeltoApiError) || isRefusal(error)) throw error
    if (!(await look(outgoing).catch(() => false))) throw new LostAnswer(error, outgoing)
  }
}

/** Settles with the work, or as soon as the message has arrived. */
async function untilArrived(outgoing: Outgoing, work: Promise<void>): Promise<void> {
  let stop = () => {}
  const arrival = new Promise<void>(resolve => {
    stop = outgoing.subscribe(() => hasArrived(outgoing) && resolve())
  })
  await Promise.race([work, arrival]).finally(stop)
}

export const sendOnce = (outgoing: Outgoing): Promise<void> => untilArrived(outgoing, post(outgoing))

export const sendAgain = ({ outgoing }: LostAnswer): Promise<void> =>
  untilArrived(
    outgoing,
    look(outgoing).then(isThere => (isThere ? undefined : post(outgoing))),
  )

/** Trying a file again sends the same object. */
const lostFiles = new WeakMap<Blob, LostAnswer>()

export async function sendFileOnce(outgoing: Outgoing & { content: Blob }): Promise<void> {
  const lost = lostFiles.get(outgoing.content)
  await (lost ? sendAgain(lost) : sendOnce(outgoing)).catch((error: unknown) => {
    if (error instanceof LostAnswer) lostFiles.set(outgoing.content, error)
    throw error
  })
}
