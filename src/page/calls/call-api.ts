import type { CallSnapshot } from '@velto/api-client'
import { getClient } from '../api'
import { reading } from '../api/readers'
import { readGuestLink, readSnapshot, readStart, readWaitStatus } from './record-readers'

export const ENDED: CallSnapshot = { ended: true, participants: [], signals: [] }

/** A call that the server no longer knows is over. */
export function endedIfForgotten(error: unknown): CallSnapshot {
  if (error instanceof Error && error.message === 'meetings.error.callNotFound') return ENDED
  throw error
}

/** The calls of the company's own conversations, for their members. */
export function callApi() {
  const { chat } = getClient().meetings
  return {
    ...chat,
    startCall: reading(chat.startCall, readStart),
    callWaitStatus: reading(chat.callWaitStatus, readWaitStatus),
    pollCall: (callId: string, signal?: AbortSignal) =>
      reading(chat.pollCall, readSnapshot)(callId, signal).catch(endedIfForgotten),
    createGuestLink: reading(chat.createGuestLink, readGuestLink),
  }
}
