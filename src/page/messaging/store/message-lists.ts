import type { ChatMessage } from '@velto/api-client'
import { mergeMessages, type MessageList } from './merge-messages'

const NO_MESSAGES: MessageList = []

/** The lowest `seq`; 0 for a page that is empty, as nothing stands before it. */
const startOf = (messages: MessageList): number =>
  messages.length > 0 ? Math.min(...messages.map(({ seq }) => seq)) : 0

interface Reading {
  page: Promise<MessageList>
  /** Messages passed to `learn` while the page is loading. */
  news: ChatMessage[]
}

/** Message lists by key: one for each opened conversation or thread. */
export class MessageLists {
  readonly #keyOf: (message: ChatMessage) => string | null
  readonly #lists = new Map<string, MessageList>()
  readonly #readings = new Map<string, Reading>()
  /** By list, the `seq` from which on every message is held. */
  readonly #loaded = new Map<string, number>()

  /** `keyOf` returns the key of a message's list, or null for a message that belongs elsewhere. */
  constructor(keyOf: (message: ChatMessage) => string | null) {
    this.#keyOf = keyOf
  }

  get = (key: string): MessageList => this.#lists.get(key) ?? NO_MESSAGES

  /** Also what came while the first page is still on its way. */
  known = (key: string): MessageList => mergeMessages(this.get(key), this.#readings.get(key)?.news ?? [])

  isOpen = (key: string): boolean => this.#lists.has(key)

  /** The `seq` up to which the newest messages are held. 0 before the first page: a message just sent proves nothing. */
  newestLoaded = (key: string): number => (this.#loaded.has(key) && this.get(key).at(-1)?.seq) || 0

  /** The `seq` before which the next page ends; undefined while no page has come. */
  oldestLoaded = (key: string): number | undefined => this.#loaded.get(key) || undefined

  /** New and changed messages; those of lists that nobody opened are not kept. */
  learn(messages: MessageList): void {
    for (const key of new Set(messages.map(this.#keyOf))) {
      if (key === null) continue
      const group = messages.filter(message => this.#keyOf(message) === key)
      this.#readings.get(key)?.news.push(...group)
      if (this.isOpen(key)) this.#mergeNews(key, group)
    }
  }

  /** Takes the new text from the answer to an edit, which can be older than a reaction or a later edit held here. */
  learnEdit(message: ChatMessage): void {
    const key = this.#keyOf(message)
    const held = key !== null && this.get(key).find(({ id }) => id === message.id)
    const { body, editedAt } = message
    if (held && (editedAt ?? '') > (held.editedAt ?? '')) this.#merge(key, [{ ...held, body, editedAt }])
  }

  /** Adds a message just sent from here, unless the stream already delivered it, possibly in a later version. */
  add(message: ChatMessage): void {
    const key = this.#keyOf(message)
    if (key !== null && !this.get(key).some(({ id }) => id === message.id)) this.#merge(key, [message])
  }

  /** Loads a page into its list. Concurrent calls for one key share the request. */
  load(key: string, read: () => Promise<MessageList>): Promise<MessageList> {
    const running = this.#readings.get(key)
    if (running) return running.page
    const news: ChatMessage[] = []
    const isWanted = () => this.#readings.get(key)?.news === news
    const page = read()
      .then(messages => {
        if (!isWanted()) throw new Error('The conversation was left meanwhile')
        this.#merge(key, messages)
        this.#loaded.set(key, Math.min(this.#loaded.get(key) ?? Infinity, startOf(messages)))
        // The stream's records are newer than the page, and the list may not have been open to take them.
        this.#mergeNews(key, news)
        return messages
      })
      .finally(() => isWanted() && this.#readings.delete(key))
    this.#readings.set(key, { page, news })
    return page
  }

  /** The same for a page that has to be newer than this call. */
  async loadAgain(key: string, read: () => Promise<MessageList>): Promise<MessageList> {
    for (let running = this.#readings.get(key); running; running = this.#readings.get(key))
      await running.page.catch(() => {})
    return this.load(key, read)
  }

  /** Drops the list, so that the next page starts it afresh. */
  close(key: string): void {
    this.#lists.delete(key)
    this.#loaded.delete(key)
  }

  /** Drops the list and the page that is on its way. */
  forget(key: string): void {
    this.close(key)
    this.#readings.delete(key)
  }

  /** A change to a message above the loaded pages waits for its page: taken in here, it would hide those between. */
  #mergeNews(key: string, news: MessageList): void {
    const start = this.#loaded.get(key) ?? startOf(this.get(key))
    const below = news.filter(({ seq }) => seq >= start)
    this.#merge(key, below)
  }

  #merge(key: string, messages: MessageList): void {
    this.#lists.set(key, mergeMessages(this.get(key), messages))
  }
}
