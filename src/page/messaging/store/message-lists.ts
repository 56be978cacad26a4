import type { ChatMessage } from '@velto/api-client'
import { mergeMessages, type MessageList } from './merge-messages'

const NO_MESSAGES: MessageList = []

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
  readonly #loaded = new Set<string>()

  /** `keyOf` returns the key of a message's list, or null for a message that belongs elsewhere. */
  constructor(keyOf: (message: ChatMessage) => string | null) {
    this.#keyOf = keyOf
  }

  get = (key: string): MessageList => this.#lists.get(key) ?? NO_MESSAGES

  isOpen = (key: string): boolean => this.#lists.has(key)

  /** The `seq` up to which the newest messages are held. 0 before the first page: a message just sent proves nothing. */
  newestLoaded = (key: string): number => (this.#loaded.has(key) && this.get(key).at(-1)?.seq) || 0

  /** New and changed messages; those of lists that nobody opened are not kept. */
  learn(messages: MessageList): void {
    for (const key of new Set(messages.map(this.#keyOf))) {
      if (key === null) continue
      const group = messages.filter(message => this.#keyOf(message) === key)
      this.#readings.get(key)?.news.push(...group)
      if (this.isOpen(key)) this.#merge(key, group)
    }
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
    const page = read()
      .then(messages => {
        this.#merge(key, messages)
        // The stream's records are newer than the page, and the list may not have been open to take them.
        this.#merge(key, news)
        this.#loaded.add(key)
        return messages
      })
      .finally(() => this.#readings.delete(key))
    this.#readings.set(key, { page, news })
    return page
  }

  /** Drops the list, so that the next page starts it afresh. */
  close(key: string): void {
    this.#lists.delete(key)
    this.#loaded.delete(key)
  }

  #merge(key: string, messages: MessageList): void {
    this.#lists.set(key, mergeMessages(this.get(key), messages))
  }
}
