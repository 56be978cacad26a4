import type { CallKind, ChatAttachment, ChatReaction, MessageKind } from './chat'

/** Chat with people of other companies. */

export type ExternalStatus = 'pending' | 'accepted' | 'active' | 'declined' | 'revoked'

export interface ExternalPerson {
  name: string
  email: string
}

export interface ExternalConversation {
  id: string
  with: ExternalPerson
  status: ExternalStatus
  unread: number
  theirReadSeq?: number | null
  call: ExternalCall | null
}

export interface ExternalCall {
  /** This company's side started it. */
  mine: boolean
  kind: CallKind
}

/** A first contact that waits for an answer. */
export interface ExternalRequest {
  id: string
  from: ExternalPerson & { company?: string }
  createdAt: string
  messages?: { body: string }[]
}

export interface ExternalMessage {
  id: string
  seq: number
  mine: boolean
  kind: MessageKind
  body: string
  deleted: boolean
  createdAt: string
  reactions?: ChatReaction[]
  attachment?: ChatAttachment | null
}

export interface ExternalBlock extends ExternalPerson {
  id: string
}

export interface ExternalChatSettings {
  enabled: boolean
}

export type ReportReason = 'spam' | 'harassment' | 'impersonation' | 'other'

/** A conversation as the company's administrators see it. */
export interface OutsideRegisterEntry {
  id: string
  ourPerson: ExternalPerson
  theirPerson: ExternalPerson
  status: ExternalStatus
  acceptedAt: string | null
  createdAt: string
}
