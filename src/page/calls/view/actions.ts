import type { CallModeration } from '@velto/api-client'
import { callApi } from '../call-api'
import type { CallRoster } from '../engine/view-state'
import type { Requests } from '../use-requests'

export const mayModerate = ({ hostId, participants }: CallRoster, myId: string): boolean =>
  hostId === myId || participants.some(({ userId, cohost }) => userId === myId && cohost)

/** What a member asks of the server in a call. Nothing shows until a poll reports it. */
export const callActions = (callId: string, { send }: Requests) => ({
  moderate: (action: CallModeration, userId?: string) => void send(callApi().moderateCall(callId, action, userId)),
  ringAgain: (userId: string) => void send(callApi().ringAgain(callId, userId)),
  decide: (entryId: string, admit: boolean) => send(callApi().decideGuest(callId, entryId, admit)),
  present: (attachmentId: string | null, page = 1) =>
    void send(callApi().presentInCall(callId, attachmentId, page), 'meetings.call.present.failed'),
})

export type CallActions = ReturnType<typeof callActions>
