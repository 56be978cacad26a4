import type { CallKind, ChatChannel } from '@velto/api-client'
import { createContext, type ReactNode, useContext } from 'react'
import type { DeviceChoice } from '../media'
import type { GuestCall } from './engine/roads'

/** A call to start or join: a conversation's by `channelId`, another company's by `guest`. */
export interface CallRequest {
  title: string
  kind: CallKind
  choice: DeviceChoice
  channelId?: string
  /** The conversation of `channelId`, for the chat beside the call. */
  channel?: ChatChannel
  guest?: GuestCall
  /** The conversation with another company that the call belongs to. */
  outsideId?: string
  /** A chat panel in place of the channel's. It outlives the screen that passed it. */
  sideChat?: (close: () => void) => ReactNode
  /** Somebody is being called whom the call doesn't list as invited. */
  ringingOut?: boolean
  /** Runs once when the call is over for this person, on whatever screen they are by then. */
  onClose?: () => void
}

export interface CheckRequest extends Pick<CallRequest, 'title' | 'kind' | 'channelId' | 'outsideId'> {
  /** The call runs already, and the device check ends with it. */
  isRunning?: boolean
  onJoin: (choice: DeviceChoice) => void
}

/** There is one call at a time: while one runs, `check` does nothing and `open` only runs the request's `onClose`. */
export interface Calls {
  /** The device check or a call covers the window. */
  covering: boolean
  checking: CheckRequest | null
  running: CallRequest | null
  /** The running call, unless only the news of its failure or end is still on show. */
  joined: CallRequest | null
  /** Shows the device check, which closes before `onJoin`. */
  check(request: CheckRequest): void
  open(request: CallRequest): void
  /** The device check, then the conversation's call. Whoever joins one that `isRunning` starts no new one. */
  callChannel(channel: ChatChannel, kind: CallKind, isRunning?: boolean): void
  /** Closes the device check, or leaves the call. */
  leave(): void
}

export const CallContext = createContext<Calls | null>(null)

export function useCall(): Calls {
  const calls = useContext(CallContext)
  if (!calls) throw new Error('useCall must be used inside <CallProvider>.')
  return calls
}
