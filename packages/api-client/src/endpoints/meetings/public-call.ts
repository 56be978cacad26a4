/*
 * Builds the calls a guest makes during a public call, each marked anonymous for the transport.
 * The link's token goes in the route, and from polling onwards the guest string in the body says
 * which guest is acting. The caller keeps both and passes them every time.
 */
import type { CallSignalType, CallStateUpdate, SeatPollAnswer } from '../../records/calls'
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/**
 * Shared by the calls below, which spread it into a new object when they add a signal, so this one
 * stays unchanged.
 */
const anonymous = { anonymous: true }

/** A call as its guests reach it: by the token of their link, without an account. */
export function publicCallCalls(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    // The undefined stands for the query, as the options come third.
    state: (token: string) => get(path`/public/calls/${token}`, undefined, anonymous),
    knock: (token: string, name: string) => post(path`/public/calls/${token}/knock`, { name }, anonymous),
    poll: (token: string, guest: string, signal?: AbortSignal) =>
      post<SeatPollAnswer>(path`/public/calls/${token}/poll`, { guest }, { ...anonymous, signal }),
    signal: (token: string, guest: string, to: Id, type: CallSignalType, payload: string, signal?: AbortSignal) =>
      post(path`/public/calls/${token}/signal`, { guest, to, type, payload }, { ...anonymous, signal }),
    // Guest and state fields lie side by side in one body.
    setState: (token: string, guest: string, state: CallStateUpdate, signal?: AbortSignal) =>
      post(path`/public/calls/${token}/state`, { guest, ...state }, { ...anonymous, signal }),
    leave: (token: string, guest: string, signal?: AbortSignal) =>
      post(path`/public/calls/${token}/leave`, { guest }, { ...anonymous, signal }),
    presented: (token: string, guest: string) =>
      post<Blob>(path`/public/calls/${token}/presented`, { guest }, { anonymous: true, binary: true }),
  }
}
