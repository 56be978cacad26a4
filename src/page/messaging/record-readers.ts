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
import { withoutDirectionMarks } from './direction-marks'
import { count, flag, id, isRecord, listOf, nested, optional, type Read, record, text } from '../api/readers'

/** Chat's records, read on their way in. */

/** The kind given to a message whose body is not a text. */
export const UNREADABLE_KIND = 'unreadable'
/** Far above what anybody can send. Parsing markup of unbounded length would block the page. */
const LONGEST_BODY = 16_000

export const readAttachment = record<ChatAttachment>({ id, name: text, contentType: text, sizeBytes: count })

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
  attachment: nested(readAttachment),
  call: nested(call),
})

export const readMessage: Read<ChatMessage> = value => {
  const sound = message(value)
  const sent = isRecord(value) ? (value['body'] ?? '') : ''
  return typeof sent === 'string' || sound.attachment || sound.call ? sound : { ...sound, kind: UNREADABLE_KIND }
}

export const readChannel = record<ChatChannel>({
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

export const readPresence = record<PresenceRecord>({
  userId: id,
  status: text,
  statusMessage: text,
  department: text,
  location: text,
})

/** An outsider chooses their own name, which must not garble the "outside your company" that follows it. */
const label: Read<string> = value => withoutDirectionMarks(text(value))

const person = { name: label, email: label }

export const readExternalMessage: Read<ExternalMessage> = value =>
  record<ExternalMessage>({ mine: flag })(readMessage(value))

export const readExternalConversation = record<ExternalConversation>({
  id,
  with: record(person),
  unread: count,
  call: nested(record({ mine: flag })),
})

export const readExternalRequest = record<ExternalRequest>({
  id,
  from: record({ ...person, company: optional(label) }),
  createdAt: text,
  messages: listOf(record({ body })),
})

export const readExternalBlock = record<ExternalBlock>({ id, ...person })

export const readRegisterEntry = record<OutsideRegisterEntry>({
  id,
  ourPerson: record(person),
  theirPerson: record(person),
  status: text,
  acceptedAt: optional(text),
  createdAt: text,
})
