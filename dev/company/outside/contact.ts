/*
 * Keeps one exchange between two parties in memory, from request to conversation, and renders it
 * as each side sees it. Its methods tell the sides apart by object identity, so a party built for
 * a request must first go through `sideOf`. What `say` stores is neutral; `mine`, unread counts
 * and reaction counts are worked out for each reader.
 */
import type { ChatAttachment, ExternalMessage, ExternalPerson, ExternalStatus } from '@velto/api-client'
import type { Services } from '../area'
import type { Room } from '../calls/room'
import type { Person } from '../people'

/** One person at one company: somebody who works at two is two parties. */
export interface Party extends ExternalPerson {
  id: string
  tenantId: string
}

export const partyOf = ({ id, displayName, email }: Person, tenantId: string): Party => ({
  id,
  tenantId,
  name: displayName,
  email,
})

/**
 * Compares by value, because parties are built anew for each request.
 */
export const isSame = (a: Party, b: Party): boolean => a.email === b.email && a.tenantId === b.tenantId

export const personOf = ({ name, email }: Party): ExternalPerson => ({ name, email })

interface Entry extends Pick<ExternalMessage, 'id' | 'seq' | 'kind' | 'body' | 'createdAt' | 'attachment'> {
  author: Party
  reactions: Map<string, Set<Party>>
}

/** A request from one person to another, and the conversation that it becomes. */
export class Contact {
  readonly id: string
  readonly from: Party
  readonly to: Party
  readonly createdAt: string
  readonly entries: Entry[] = []
  /**
   * Attachments by their id, with the bytes; an entry carries only the description.
   */
  readonly files = new Map<string, { attachment: ChatAttachment; bytes: Uint8Array }>()
  readonly readSeq = new Map<Party, number>()
  status: ExternalStatus = 'pending'
  /**
   * Stays set after a revoke, which is how an ended conversation remains readable.
   */
  acceptedAt: string | null = null
  call: { room: Room; caller: Party } | null = null
  readonly #services: Services

  constructor(id: string, from: Party, to: Party, services: Services) {
    this.id = id
    this.from = from
    this.to = to
    this.#services = services
    this.createdAt = services.clock.iso()
  }

  /** The contact's own object for a party, which its other methods take. */
  sideOf = (party: Party): Party | undefined => [this.from, this.to].find(side => isSame(side, party))

  /**
   * Anything but the `from` object itself counts as `to`, so an equal copy of `from` would get
   * `from` back.
   */
  other = (me: Party): Party => (me === this.from ? this.to : this.from)

  accept(): void {
    this.status = 'active'
    this.acceptedAt = this.#services.clock.iso()
  }

  revoke(): void {
    this.status = 'revoked'
    this.call?.room.end()
  }

  /**
   * Entries are only ever appended, so the length gives the next number: the third message gets
   * seq 3. `more` is spread last to replace the kind 'text'.
   */
  say(author: Party, body: string, more: Partial<Pick<Entry, 'kind' | 'attachment'>> = {}): void {
    const { nextId, clock } = this.#services
    const place = { id: nextId('x'), seq: this.entries.length + 1, createdAt: clock.iso() }
    this.entries.push({ ...place, author, kind: 'text', body, reactions: new Map(), ...more })
  }

  callFor = (me: Party) => this.call && { mine: this.call.caller === me, kind: this.call.room.kind }

  conversationFor(me: Party) {
    // Own messages and call entries never count as unread. Having read up to 1, with a text from
    // the other side at 2 and a call at 3, leaves one unread.
    const read = this.readSeq.get(me) ?? 0
    return {
      id: this.id,
      with: personOf(this.other(me)),
      status: this.status,
      unread: this.entries.filter(({ author, seq, kind }) => author !== me && seq > read && kind !== 'call').length,
      theirReadSeq: this.readSeq.get(this.other(me)) ?? 0,
      call: this.callFor(me),
    }
  }

  /**
   * A reaction that everybody took back leaves an empty set behind, which is filtered out here.
   */
  messagesFor(me: Party): ExternalMessage[] {
    return this.entries.map(({ author, reactions, ...entry }) => ({
      ...entry,
      mine: author === me,
      deleted: false,
      reactions: [...reactions]
        .filter(([, people]) => people.size > 0)
        .map(([emoji, people]) => ({ emoji, count: people.size, mine: people.has(me) })),
    }))
  }
}
