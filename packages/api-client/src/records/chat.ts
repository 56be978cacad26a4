/** Team chat records. Ids are opaque strings, instants are ISO strings in UTC. */

export type ChannelKind = 'channel' | 'group' | 'direct' | 'meeting'
export type ChannelVisibility = 'public' | 'private'
export type CallKind = 'audio' | 'video'

export interface ChatChannel {
  id: string
  kind: ChannelKind
  /** Empty for a group that nobody named. */
  name: string
  topic: string
  visibility: ChannelVisibility
  /** The other person of a direct conversation. */
  peerUserId: string | null
  /** The meeting that a meeting's conversation belongs to. */
  meetingId: string | null
  unread: number
  muted: boolean
  pinned?: boolean
  lastMessageSeq: number
  lastMessageAt: string | null
  /** The highest `seq` that every other member has read. */
  othersReadSeq?: number | null
  lastMessage: ChannelPreview | null
}

/** The newest message of a conversation in one line. */
export interface ChannelPreview {
  kind: MessageKind
  text: string
  authorUserId: string | null
  authorName: string | null
  deleted: boolean
  call: CallRecord | null
}

/** "file", "voice", "call" and "system" are told apart; every other kind is a text with chat markup. */
export type MessageKind = 'text' | 'file' | 'voice' | 'call' | 'system' | (string & {})

export interface ChatMessage {
  id: string
  channelId: string
  /** Rises within its conversation; orders, pages and marks as read. */
  seq: number
  /** The message that opened the thread, for a reply. */
  parentMessageId: string | null
  kind: MessageKind
  body: string | null
  authorUserId: string | null
  authorName: string
  createdAt?: string
  editedAt: string | null
  deleted: boolean
  replyCount: number
  reactions?: ChatReaction[]
  quote: MessageQuote | null
  attachment: ChatAttachment | null
  call: CallRecord | null
}

export interface MessageQuote {
  /** The quoted message may not be shown to this person. */
  hidden: boolean
  deleted: boolean
  kind: MessageKind
  authorName: string
  text: string
}

export interface ChatReaction {
  emoji: string
  count: number
  mine: boolean
}

export interface ChatAttachment {
  id: string
  name: string
  contentType: string
  sizeBytes: number
  /** Length of a voice note. */
  durationMs?: number
  /** Why the file was not scanned; absent for a scanned file. */
  notVirusChecked?: 'archive' | 'no_scanner' | null
}

/** The summary of a finished call, shown in the conversation. */
export interface CallRecord {
  kind: CallKind
  durationSeconds: number
  /** Empty where the list of conversations tells only the kind and the length. */
  outcome: 'answered' | 'missed' | 'cancelled' | 'declined' | (string & {})
  mine: boolean
  callerName: string
  declinedByMe: boolean
  declinedByName: string
  startedAt?: string
  people: { name: string; guest: boolean; erased: boolean }[]
  notes: { id: string; status: string }[]
}

/** The statuses that a person can choose. */
export type ChosenPresence = 'available' | 'busy' | 'away' | 'do_not_disturb'
export type PresenceStatus = ChosenPresence | 'in_call' | 'in_meeting' | 'offline'

export interface PresenceRecord {
  userId: string
  status: PresenceStatus
  chosen: ChosenPresence
  statusMessage: string
  inCall: boolean
  inMeeting: boolean
  department: string
  location: string
}

/** A person's name inside a message; offset and length count UTF-16 code units of the body as sent. */
export interface MentionSpan {
  userId: string
  offset: number
  length: number
}

export interface ChannelMember {
  userId: string
  name: string
  role: 'owner' | (string & {})
  /** Sees the messages from before joining. */
  seesFullHistory: boolean
  addedByName: string
}

/** Opaque; sent back with the next stream request. 0 asks from the start. */
export type StreamCursor = string | number

export interface ChatStreamBatch {
  cursor: StreamCursor
  pollAfterMs: number
  /** When present, the whole list, which replaces the held one. */
  channels?: ChatChannel[]
  presence?: PresenceRecord[]
  /** New and changed messages since the cursor. */
  messages: ChatMessage[]
}

export interface NewChannel {
  kind: 'channel' | 'group'
  name: string
  topic?: string
  visibility: ChannelVisibility
  memberIds?: string[]
}

export interface NewMessage {
  body: string
  parentMessageId?: string
  quoteMessageId?: string
  mentions?: MentionSpan[]
}

export interface ReplySuggestions {
  suggestions: string[]
}
