import type {
  ChatMessage,
  ExternalConversation,
  ExternalMessage,
  ExternalPerson,
  ExternalStatus,
} from '@velto/api-client'
import type { NamedConversation } from '../../messaging/failure-toast'
import { label, UNREADABLE_KIND } from '../../messaging/record-readers'
import { chatRoute } from '../../routes/links'

/** The `authorUserId` of the user's own messages. */
export const ME = 'me'

/** The `seq` of a message that was taken by the server and not listed yet. */
export const UNLISTED = Infinity

export const isOpenStatus = (status: ExternalStatus): boolean => status === 'active' || status === 'accepted'

export const nameOf = ({ name, email }: ExternalPerson): string => label(name) || email

export const domainOf = (email: string): string => /@(.*)/s.exec(email)?.[1] ?? ''

export const namedConversation = ({ id, with: person }: ExternalConversation): NamedConversation => ({
  name: nameOf(person),
  route: chatRoute('outside', id),
})

/** Starts with a slash, as no team conversation's key does: a colleague's draft must never reach an outsider. */
export const outsideDraftKey = (conversationId: string): string => `/outside/${encodeURIComponent(conversationId)}`

const OWN_KINDS = new Set(['file', 'voice', 'call', UNREADABLE_KIND])

/** An entry as team chat's list and rows take it. */
export const toExternalChatMessage = (
  { id, seq, mine, kind, body, deleted, createdAt, reactions, attachment }: ExternalMessage,
  conversationId: string,
  theirName: string,
  ownLabel: string,
): ChatMessage => ({
  id,
  channelId: conversationId,
  seq,
  parentMessageId: null,
  authorUserId: mine ? ME : 'them',
  authorName: mine ? ownLabel : theirName,
  kind: OWN_KINDS.has(kind) ? kind : 'text',
  body,
  deleted,
  replyCount: 0,
  editedAt: null,
  createdAt,
  reactions: reactions ?? [],
  attachment: attachment ?? null,
  quote: null,
  call: null,
})
