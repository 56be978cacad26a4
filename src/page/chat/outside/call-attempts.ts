import type { CallKind, CallSeat } from '@velto/api-client'
import { isRefusal, VeltoApiError } from '@velto/api-client/errors'
import { type CallRequest, enterInTurn, hangUp, inTime, seatRoad } from '../../calls'
import { kept } from '../../kept/store'
import { externalApi } from '../../messaging/chat-api'
import { refreshExternalChat } from './queries'

const SEAT_POLL_MS = 2000

export type Attempt =
  | { step: 'starting' }
  | { step: 'seating' | 'waiting'; cancel: () => void }
  | { step: 'failed'; textKey: string; error?: unknown }

/** How far the user has come on the way into an outside conversation's call, by its id. Null once they are in it. */
export const attempts = kept<Attempt | null>(null)

export function isAttempting(conversationId: string): boolean {
  const attempt = attempts.of(conversationId)
  return attempt !== null && attempt.step !== 'failed'
}

/** Hands the call to the provider, which adds what the conversation knows. */
export type Open = (request: Pick<CallRequest, 'kind' | 'channelId' | 'guest' | 'ringingOut' | 'onClose'>) => void

const failure = (error: unknown): Attempt => ({ step: 'failed', textKey: 'meetings.call.failed', error })

/** Returns a function that moves the attempt on, or returns false once it was given up or the user signed out. */
function begin(conversationId: string, first: Attempt): (next: Attempt | null) => boolean {
  let current: Attempt | null = first
  attempts.put(conversationId, first)
  return next => {
    if (current === null || attempts.of(conversationId) !== current) return false
    current = next
    attempts.put(conversationId, next)
    return true
  }
}

async function endOutsideCall(request: (signal: AbortSignal) => Promise<unknown>): Promise<void> {
  await hangUp(request)
  void refreshExternalChat()
}

/** Starts this side's call, or returns to it. A failure is kept as the attempt, and rejects too. */
export async function startOutsideCall(id: string, kind: CallKind, open: Open): Promise<void> {
  if (isAttempting(id)) return
  const advance = begin(id, { step: 'starting' })
  const onClose = () => void endOutsideCall(signal => externalApi().endCall(id, signal))
  try {
    const room = await enterInTurn(() => externalApi().startCall(id, kind))
    if (!advance(null)) return
    open({ kind: room.kind ?? kind, channelId: room.roomId, ringingOut: true, onClose })
    void refreshExternalChat()
  } catch (error) {
    // Unless the server said no, it may ring there, for nobody.
    if (!isRefusal(error)) onClose()
    if (advance(failure(error))) throw error
  }
}

/** Takes a seat in the other side's call, and waits on it to be let in. */
export async function joinOutsideCall(id: string, open: Open): Promise<void> {
  if (isAttempting(id)) return
  let timer: ReturnType<typeof setTimeout> | undefined
  const advance = begin(id, { step: 'seating', cancel: () => void advance(null) })

  async function wait(seat: CallSeat) {
    const road = seatRoad(id, seat)
    let left: Promise<void> | undefined
    // The engine leaves, and so does closing the call; the server hears it once.
    const leave = () => (left ??= endOutsideCall(road.leave))
    const cancel = () => {
      clearTimeout(timer)
      advance(null)
      void leave()
    }

    const waitOn = () => {
      if (advance({ step: 'waiting', cancel })) timer = setTimeout(ask, SEAT_POLL_MS)
    }

    async function poll() {
      const answer = await inTime(road.poll)
      if (answer.status === 'waiting') waitOn()
      else if (answer.status !== 'inCall') {
        const removed = answer.status === 'removed'
        advance({
          step: 'failed',
          textKey: removed ? 'meetings.call.hostControls.removedYou' : 'meetings.call.doorEnded',
        })
      } else {
        const { call, me } = answer
        const guest = { token: '', credential: seat, callId: call.id, me, initial: answer, road: { ...road, leave } }
        // Only now: an unreadable answer must still be able to fail the attempt.
        if (advance(null)) open({ kind: call.kind, guest, onClose: cancel })
      }
    }
    const ask = () =>
      void poll().catch((error: unknown) => {
        // One lost answer costs nobody their seat: the caller still sees them waiting.
        if (error instanceof VeltoApiError && !isRefusal(error)) waitOn()
        else advance(failure(error))
      })

    if (advance({ step: 'waiting', cancel })) ask()
    else await leave()
  }

  try {
    await enterInTurn(async () => wait((await externalApi().takeSeat(id)).seat))
  } catch (error) {
    advance(failure(error))
  }
}

/** Gives up a seat that still waits, and forgets a failure. A call that is starting or running goes on. */
export function dropAttempt(id: string): void {
  const attempt = attempts.of(id)
  if (attempt && 'cancel' in attempt) attempt.cancel()
  else if (attempt?.step === 'failed') attempts.put(id, null)
}
