import type { CallSeat, CallSignalType, CallSnapshot, CallStateUpdate, SeatPollAnswer } from '@velto/api-client'
import { getClient } from '../../api'
import { callApi, ENDED, endedIfForgotten } from '../call-api'
import { readSeatPoll } from '../record-readers'

/** How an engine reaches the server. */
export interface CallTransport {
  pollCall(callId: string, signal?: AbortSignal): Promise<CallSnapshot>
  callSignal(callId: string, to: string, type: CallSignalType, payload: string, signal?: AbortSignal): Promise<unknown>
  setCallState(callId: string, state: CallStateUpdate, signal?: AbortSignal): Promise<unknown>
  leaveCall(callId: string, signal?: AbortSignal): Promise<unknown>
}

/** The requests of somebody who is in a call by a credential, not as a member of its conversation. */
export interface CallRoad {
  poll(signal?: AbortSignal): Promise<SeatPollAnswer>
  signal(to: string, type: CallSignalType, payload: string, signal?: AbortSignal): Promise<unknown>
  setState(state: CallStateUpdate, signal?: AbortSignal): Promise<unknown>
  leave(signal?: AbortSignal): Promise<unknown>
  presented(): Promise<Blob>
}

export interface GuestCall {
  /** Of a guest link; empty for a seat. */
  token: string
  credential: string
  callId: string
  /** This person's participant id. */
  me: string
  initial: CallSnapshot
  road?: CallRoad
}

type RoadCalls = Pick<ReturnType<typeof getClient>['meetings']['publicCall'], keyof CallRoad>

const roadOver = (calls: RoadCalls, place: string, credential: string): CallRoad => ({
  poll: signal => calls.poll(place, credential, signal).then(readSeatPoll),
  signal: (to, type, payload, signal) => calls.signal(place, credential, to, type, payload, signal),
  setState: (state, signal) => calls.setState(place, credential, state, signal),
  leave: signal => calls.leave(place, credential, signal),
  presented: () => calls.presented(place, credential),
})

/** A call that another company started. */
export const seatRoad = (conversationId: string, seat: CallSeat): CallRoad =>
  roadOver(callApi().external.seat, conversationId, seat)

const publicCallRoad = (token: string, credential: string): CallRoad =>
  roadOver(getClient().meetings.publicCall, token, credential)

export const roadOf = ({ road, token, credential }: GuestCall): CallRoad => road ?? publicCallRoad(token, credential)

export const guestTransport = (road: CallRoad): CallTransport => ({
  pollCall: (_callId, signal) =>
    road
      .poll(signal)
      .then(answer => (answer.status === 'inCall' ? answer : { ...ENDED, removed: answer.status === 'removed' }))
      .catch(endedIfForgotten),
  callSignal: (_callId, ...signal) => road.signal(...signal),
  setCallState: (_callId, ...state) => road.setState(...state),
  leaveCall: (_callId, signal) => road.leave(signal),
})
