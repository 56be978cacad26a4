import { randomUUID } from 'node:crypto'
import type { CallRecord, ChannelKind, ChatAttachment, ChosenPresence, MentionSpan } from '@velto/api-client'
import type { Services } from '../area'
import type { Person } from '../people'

export interface Seat {
  role: 'owner' | 'member'
  addedBy: string
  readSeq: number
  pinned: boolean
  muted: boolean
  /** Messages up to this `seq` are hidden from the person. */
  since: number
}

export interface Conversation {
  id: string
  kind: ChannelKind
  name: string
  topic: string
  visibility: 'public' | 'private'
  meetingId: string | null
  seats: Map<string, Seat>
  messages: Entry[]
}

/** A message as the company keeps it, for everybody. */
export interface Entry {
  id: string
  channelId: string
  seq: number
  parentMessageId: string | null
  kind: string
  body: string
  authorUserId: string | null
  createdAt: string
  editedAt: string | null
  deleted: boolean
  reactions: Map<string, Set<string>>
  mentions: string[]
  quoteMessageId: string | null
  attachment: ChatAttachment | null
  call: Omit<CallRecord, 'mine' | 'declinedByMe'> | null
  /** `Office.changes` at this message's last change. */
  change: number
}

export interface Writing extends Partial<Pick<Entry, 'kind' | 'attachment' | 'call' | 'createdAt'>> {
  parentMessageId?: string | undefined
  quoteMessageId?: string | undefined
  mentions?: MentionSpan[] | undefined
}

interface Attendance {
  chosen: ChosenPresence
  statusMessage: string
  department: string
  location: string
  /** Shown as offline, unless the person's program is polling. */
  away: boolean
  inCall: boolean
  change: number
}

/** How long the stream holds a request open. */
export const POLL_MS = 25_000

/** One company's chat: what was said, who read it, who is there. */
export class Office {
  /** Part of every cursor: one from another company or an earlier run means nothing here. */
  id = newRun()
  readonly conversations = new Map<string, Conversation>()
  readonly files = new Map<string, { bytes: Uint8Array; channelId: string; attachment: ChatAttachment }>()
  readonly presence = new Map<string, Attendance>()
  /** When each person last polled, in `performance.now()`: setting the clock disconnects nobody. */
  readonly #seen = new Map<string, number>()
  readonly #names: Map<string, string>
  readonly #waiting = new Set<() => void>()
  /** By person, the last change to their list of conversations that came without a message. */
  readonly #listChanges = new Map<string, number>()
  readonly #services: Services
  #changes = 0
  #lastSeq = 0

  constructor(people: readonly Person[], services: Services) {
    this.#services = services
    this.#names = new Map(people.map(({ id, displayName }) => [id, displayName]))
    for (const { id, pending = false } of people) this.attend(id, { away: pending })
  }

  /** No longer knows where anybody's stream stood. */
  restart(): void {
    this.id = newRun()
  }

  /** How many changes there have been; the stream's cursor counts them. */
  get changes(): number {
    return this.#changes
  }

  nameOf = (userId: string | null): string => this.#names.get(userId ?? '') ?? ''

  isHere = (userId: string): boolean => performance.now() - (this.#seen.get(userId) ?? -Infinity) < POLL_MS + 5000

  listChangedSince = (userId: string, change: number): boolean => (this.#listChanges.get(userId) ?? 0) > change

  /** Notes that the person's program is polling. */
  see(userId: string): void {
    const wasHere = this.isHere(userId)
    this.#seen.set(userId, performance.now())
    if (!wasHere) this.attend(userId, {})
  }

  attend(userId: string, change: Partial<Attendance>): void {
    const held = this.presence.get(userId)
    const start = { chosen: 'available', statusMessage: '', department: '', location: '', away: false, inCall: false }
    this.presence.set(userId, { ...(start as Attendance), ...held, ...change, change: this.#changed() })
  }

  open(
    kind: ChannelKind,
    memberIds: readonly string[],
    more: Partial<Pick<Conversation, 'id' | 'name' | 'topic' | 'visibility' | 'meetingId'>> = {},
  ): Conversation {
    const [owner = ''] = memberIds
    const seats = new Map(memberIds.map(id => [id, newSeat(id === owner ? 'owner' : 'member', owner, 0)]))
    const start = {
      id: this.#services.nextId('c'),
      name: '',
      topic: '',
      visibility: 'private',
      meetingId: null,
    } as const
    const conversation: Conversation = { ...start, ...more, kind, seats, messages: [] }
    this.conversations.set(conversation.id, conversation)
    this.#listChanged(...memberIds)
    return conversation
  }

  direct(one: string, other: string): Conversation {
    const held = [...this.conversations.values()].find(
      ({ kind, seats }) => kind === 'direct' && seats.has(one) && seats.has(other),
    )
    return held ?? this.open('direct', [one, other])
  }

  seatIn(conversation: Conversation, userId: string, addedBy: string): void {
    const since = conversation.visibility === 'public' ? 0 : this.#lastSeq
    conversation.seats.set(userId, newSeat('member', addedBy, since))
    this.#listChanged(...conversation.seats.keys())
  }

  unseat(conversation: Conversation, userId: string): void {
    const gone = conversation.seats.get(userId)
    conversation.seats.delete(userId)
    const [next] = conversation.seats.values()
    if (gone?.role === 'owner' && next && ![...conversation.seats.values()].some(({ role }) => role === 'owner')) {
      next.role = 'owner'
    }
    this.#listChanged(userId, ...conversation.seats.keys())
  }

  /** Posts a message; without an author, a system message. */
  say(channelId: string, authorUserId: string | null, body: string, writing: Writing = {}): Entry {
    const conversation = this.conversations.get(channelId)
    if (!conversation) throw new Error(`No conversation "${channelId}"`)
    const { parentMessageId = null, quoteMessageId = null, mentions = [], ...more } = writing
    const entry: Entry = {
      id: this.#services.nextId('m'),
      channelId,
      seq: ++this.#lastSeq,
      parentMessageId,
      quoteMessageId,
      kind: 'text',
      body,
      authorUserId,
      createdAt: this.#services.clock.iso(),
      editedAt: null,
      deleted: false,
      reactions: new Map(),
      mentions: mentions.map(({ userId }) => userId),
      attachment: null,
      call: null,
      change: 0,
      ...more,
    }
    conversation.messages.push(entry)
    const seat = conversation.seats.get(authorUserId ?? '')
    if (seat && !parentMessageId) seat.readSeq = entry.seq
    this.touch(entry)
    const parent = parentMessageId && this.find(parentMessageId)
    if (parent) this.touch(parent)
    return entry
  }

  /** Stores a file for a message to attach. */
  keep(
    channelId: string,
    bytes: Uint8Array,
    name: string,
    contentType: string,
    more: Partial<ChatAttachment> = {},
  ): ChatAttachment {
    const attachment: ChatAttachment = {
      id: this.#services.nextId('f'),
      name,
      contentType,
      sizeBytes: bytes.length,
      ...more,
    }
    this.files.set(attachment.id, { bytes, channelId, attachment })
    return attachment
  }

  /** Marks a message as changed, so that the stream sends it to the conversation's members. */
  touch(entry: Entry): void {
    entry.change = this.#changed()
  }

  find(messageId: string): Entry | undefined {
    for (const { messages } of this.conversations.values()) {
      const found = messages.find(({ id }) => id === messageId)
      if (found) return found
    }
    return undefined
  }

  react(entry: Entry, userId: string, emoji: string, on: boolean): void {
    const people = entry.reactions.get(emoji) ?? new Set()
    if (on) people.add(userId)
    else people.delete(userId)
    if (people.size > 0) entry.reactions.set(emoji, people)
    else entry.reactions.delete(emoji)
    this.touch(entry)
  }

  markRead(conversation: Conversation, userId: string, seq: number): void {
    const seat = conversation.seats.get(userId)
    if (!seat || seat.readSeq >= seq) return
    seat.readSeq = seq
    this.#listChanged(...conversation.seats.keys())
  }

  prefer(conversation: Conversation, userId: string, { pinned, muted }: { pinned?: boolean; muted?: boolean }): void {
    const seat = conversation.seats.get(userId)
    if (pinned !== undefined && seat) seat.pinned = pinned
    if (muted !== undefined && seat) seat.muted = muted
    this.#listChanged(userId)
  }

  /** Renumbers `seq` by `createdAt`, for sample data that was not posted in order. */
  putInOrder(): void {
    const all = [...this.conversations.values()].flatMap(({ messages }) => messages)
    all.sort((a, b) => a.createdAt.localeCompare(b.createdAt))
    for (const [index, entry] of all.entries()) entry.seq = index + 1
    this.#lastSeq = all.length
  }

  /** What the person may read, oldest first. */
  messagesFor(userId: string, conversations = this.conversationsOf(userId)): Entry[] {
    return conversations.flatMap(({ messages, seats }) =>
      messages.filter(({ seq }) => seq > (seats.get(userId)?.since ?? Infinity)),
    )
  }

  conversationsOf(userId: string): Conversation[] {
    return [...this.conversations.values()].filter(({ seats }) => seats.has(userId))
  }

  /** Resolves at the next change, the time-out or the abort, whichever comes first. */
  nextChange(timeoutMs: number, signal: AbortSignal): Promise<void> {
    return new Promise(resolve => {
      const done = () => {
        clearTimeout(timer)
        signal.removeEventListener('abort', done)
        this.#waiting.delete(done)
        resolve()
      }
      const timer = setTimeout(done, timeoutMs)
      timer.unref()
      signal.addEventListener('abort', done, { once: true })
      this.#waiting.add(done)
    })
  }

  #listChanged(...userIds: string[]): void {
    const change = this.#changed()
    for (const id of userIds) this.#listChanges.set(id, change)
  }

  #changed(): number {
    this.#changes++
    // Deferred, so that waiting polls read the finished state.
    queueMicrotask(() => this.#waiting.forEach(wake => wake()))
    return this.#changes
  }
}

const newRun = () => randomUUID().slice(0, 8)

const newSeat = (role: Seat['role'], addedBy: string, since: number): Seat => ({
  role,
  addedBy,
  since,
  readSeq: since,
  pinned: false,
  muted: false,
})
