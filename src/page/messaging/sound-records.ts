import type {
  ChatAttachment,
  ChatChannel,
  ChatMessage,
  ExternalBlock,
  ExternalConversation,
  ExternalMessage,
  ExternalRequest,
  OutsideRegisterEntry,
  PresenceRecord,
} from '@velto/api-client'
import { cutText } from '@velto/core/cut-text'

// A server can send what the record types rule out. These readers give every field its declared type, so that no
// screen has to check again. Unknown fields and unknown kinds pass through.

type Read<T> = (value: unknown) => T
type Fields = Record<string, unknown>

/** The kind given to a message whose body is not a text. */
export const UNREADABLE_KIND = 'unreadable'
/** Far above what anybody can send. Parsing markup of unbounded length would block the page. */
const LONGEST_BODY = 16_000

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null

const text: Read<string> = value => (typeof value === 'string' ? value : '')
const id: Read<string> = value => (typeof value === 'number' ? String(value) : text(value))
const count: Read<number> = value => (typeof value === 'number' ? value : 0)
const flag: Read<boolean> = Boolean

/** An absent value stays absent. */
const optional =
  (read: Read<unknown>): Read<unknown> =>
  value =>
    value === null || value === undefined ? value : read(value)

function record<T>(fields: Record<string, Read<unknown>>): Read<T> {
  const readers = Object.entries(fields)
  return value => {
    const sound = isRecord(value) ? { ...value } : {}
    for (const [name, read] of readers) sound[name] = read(sound[name])
    return sound as T
  }
}

const nested =
  (read: Read<unknown>): Read<unknown> =>
  value =>
    isRecord(value) ? read(value) : null

/** Reads a list, without the entries that are no records. */
export const listOf =
  <T>(read: Read<T>): Read<T[]> =>
  value =>
    Array.isArray(value) ? value.filter(isRecord).map(read) : []

export const soundAttachment = record<ChatAttachment>({ id, name: text, contentType: text, sizeBytes: count })

const call = record({
  durationSeconds: count,
  callerName: text,
  declinedByName: text,
  startedAt: optional(text),
  people: listOf(record({ name: text })),
  notes: listOf(record({ id, status: text })),
})

const body: Read<string> = value => cutText(text(value), LONGEST_BODY)

const message = record<ChatMessage>({
  id,
  channelId: id,
  seq: count,
  parentMessageId: value => id(value) || null,
  kind: text,
  body,
  authorUserId: optional(id),
  authorName: text,
  createdAt: optional(text),
  deleted: flag,
  replyCount: count,
  reactions: listOf(record({ emoji: text, count, mine: flag })),
  quote: nested(record({ authorName: text, text })),
  attachment: nested(soundAttachment),
  call: nested(call),
})

export const soundMessage: Read<ChatMessage> = value => {
  const sound = message(value)
  const sent = isRecord(value) ? (value['body'] ?? '') : ''
  return typeof sent === 'string' || sound.attachment || sound.call ? sound : { ...sound, kind: UNREADABLE_KIND }
}

export const soundChannel = record<ChatChannel>({
  id,
  kind: text,
  name: text,
  topic: text,
  peerUserId: optional(id),
  meetingId: optional(id),
  unread: count,
  muted: flag,
  lastMessageSeq: count,
  lastMessageAt: optional(text),
  lastMessage: nested(record({ text, authorUserId: optional(id), authorName: optional(text), call: nested(call) })),
})

export const soundPresence = record<PresenceRecord>({
  userId: id,
  status: text,
  statusMessage: text,
  department: text,
  location: text,
})

const person = { name: text, email: text }

export const soundExternalMessage: Read<ExternalMessage> = value =>
  record<ExternalMessage>({ mine: flag })(soundMessage(value))

export const soundExternalConversation = record<ExternalConversation>({
  id,
  with: record(person),
  unread: count,
  call: nested(record({ mine: flag })),
})

export const soundExternalRequest = record<ExternalRequest>({
  id,
  from: record({ ...person, company: optional(text) }),
  createdAt: text,
  messages: listOf(record({ body })),
})

export const soundExternalBlock = record<ExternalBlock>({ id, ...person })

export const soundRegisterEntry = record<OutsideRegisterEntry>({
  id,
  ourPerson: record(person),
  theirPerson: record(person),
  status: text,
  acceptedAt: optional(text),
  createdAt: text,
})
