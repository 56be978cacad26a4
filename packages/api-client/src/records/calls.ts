import type { CallKind } from './chat'

/** One participant's view of a running call. */

export interface CallSnapshot {
  /** The call is over for this person; only `removed` and `declined` count then. */
  ended?: boolean
  removed?: boolean
  declined?: { name: string }
  /** Absent when nobody has come or gone. */
  participants?: CallParticipant[]
  lobby?: LobbyEntry[]
  hostId?: string
  everyoneWaits?: boolean
  /** Present while meeting notes are taken in the call. */
  notes?: { since?: string } | null
  presenting?: CallPresentation | null
  invited?: CallInvitee[]
  signals: CallSignal[]
}

export interface CallParticipant {
  userId: string
  name: string
  guest: boolean
  host: boolean
  cohost: boolean
  muted: boolean
  cameraOff: boolean
  handRaised: boolean
  sharing: boolean
  notesOn: boolean
}

export interface LobbyEntry {
  id: string
  name: string
  /** A member of the company, not an outside guest. */
  colleague: boolean
}

export interface CallInvitee {
  userId: string
  name: string
  state: 'ringing' | 'declined' | (string & {})
}

export interface CallPresentation {
  userId: string
  name: string
  attachmentId: string
  fileName: string
  contentType: string
  page: number
}

/** "bye" and "control" come from the server only. */
export type CallSignalType = 'offer' | 'answer' | 'ice' | 'view' | 'bye' | 'control'

export interface CallSignal {
  type: CallSignalType
  from: string
  /** JSON text. */
  payload: string
}

export type CallStateUpdate = Partial<Pick<CallParticipant, 'muted' | 'cameraOff' | 'handRaised' | 'sharing'>>

export type CallModeration = 'mute' | 'lowerHand' | 'remove'

export interface CallWaitingAnswer {
  waiting: unknown
  hostHere: boolean
}

/** A started call, or a notice that the person must be admitted first. */
export type CallStartAnswer = (CallSnapshot & { id: string }) | CallWaitingAnswer

export interface CallWaitStatus {
  status: 'admitted' | 'open' | 'denied' | (string & {})
  hostHere: boolean
}

export interface ActiveCallAnswer {
  call: { kind: CallKind; people: number } | null
}

export interface RingingCall {
  id: string
  kind: CallKind
  callerName: string
  channelId: string
  outsideId?: string | null
  rungAt?: string | null
  startedAt: string
}

/** The credential of a seat in an outside company's call, passed back as it came. */
export type CallSeat = string

export type SeatPollAnswer =
  | (CallSnapshot & { status: 'inCall'; call: { id: string; kind: CallKind }; me: string })
  | { status: 'waiting' | 'removed' | 'ended' }
