import type { ChatMessage, MentionSpan } from '@velto/api-client'
import { kept, useKept } from '../kept/store'
import { outgoingMessage, type PickedMention } from './composer/mentions'
import { isTooLong } from './composer/message-length'
import { hasArrived, LostAnswer, sendAgain } from './send-once'

export type SendMessage = (body: string, mentions: MentionSpan[], quoted?: ChatMessage) => Promise<unknown>

interface Writing {
  text: string
  mentions: readonly PickedMention[]
  /** The message that this one quotes. */
  quoted?: ChatMessage | undefined
  /** The message may have arrived. Forgotten once its text or quote is changed, as that makes it another. */
  lost?: LostAnswer | undefined
}

export interface Draft extends Writing {
  /** Messages being sent or queued, oldest first. */
  leaving: readonly Writing[]
  /** Messages that were not sent and don't fit into `text`, oldest first. The next press sends them before it. */
  held?: readonly Writing[] | undefined
  /** Sending failed, and `text` includes the restored message. */
  failed: boolean
}

const NOTHING_WRITTEN = { text: '', mentions: [], quoted: undefined, lost: undefined, failed: false }

export const drafts = kept<Draft>({ text: '', mentions: [], leaving: [], failed: false })

/** A draft's key: the conversation id, plus the thread id if there is one. */
export const draftKeyOf = (conversationId: string, threadId?: string): string =>
  threadId === undefined ? conversationId : `${conversationId}/${threadId}`

export const draftOf = drafts.of

export const useDraft = (key: string): Draft => useKept(drafts, key)

export const isNotSent = ({ failed, held }: Draft): boolean => failed || held !== undefined

function hold(key: string, draft: Draft): void {
  const { text, quoted, leaving, held } = draft
  if (text || quoted) drafts.put(key, draft)
  else if (held) drafts.put(key, takenBack(held, draft))
  else drafts.put(key, leaving.length > 0 ? draft : drafts.nothing)
}

export function writeDraft(key: string, text: string, mentions: readonly PickedMention[]): void {
  const before = draftOf(key)
  hold(key, { ...before, text, mentions, lost: text === before.text ? before.lost : undefined })
}

/** Sets the message that the draft quotes. */
export const quoteInDraft = (key: string, quoted: ChatMessage | undefined): void =>
  hold(key, { ...draftOf(key), quoted, lost: undefined })

/**
 * Clears the draft at once and queues its text. The queue is sent in order, even after the composer unmounts. Each
 * request passes through `told`.
 */
export async function sendDraft(
  key: string,
  send: SendMessage,
  told = (request: Promise<unknown>) => request,
): Promise<void> {
  const { leaving, held = [], text, mentions, quoted, lost } = draftOf(key)
  hold(key, { ...drafts.nothing, leaving: [...leaving, ...held, { text, mentions, quoted, lost }] })
  if (leaving.length > 0) return
  let next = draftOf(key).leaving[0]
  while (next) {
    const failure = await told(next.lost ? sendAgain(next.lost) : sendText(next, send)).then(
      () => null,
      (error: unknown) => ({ error }),
    )
    const current = draftOf(key)
    // Stop if the queue was replaced meanwhile, for example after a new sign-in.
    if (current.leaving[0] !== next) return
    const rest = current.leaving.slice(1)
    if (failure) {
      const lost = failure.error instanceof LostAnswer ? failure.error : next.lost
      hold(key, takenBack([{ ...next, lost }, ...rest], current))
      if (lost) dropOnceArrived(key, lost)
      return
    }
    hold(key, { ...current, leaving: rest })
    next = rest[0]
  }
}

function sendText({ text, mentions, quoted }: Writing, send: SendMessage): Promise<unknown> {
  const message = outgoingMessage(text, mentions)
  return send(message.body, message.mentions, quoted)
}

/** Restores unsent messages to the draft, in front of whatever was typed since, as far as one message can hold them. */
function takenBack(messages: readonly Writing[], typed: Draft): Draft {
  const held = [...messages]
  let { text, mentions, quoted, lost, failed } = typed
  for (let last = held.at(-1); last && canJoin(last, { text, mentions, quoted }); last = held.at(-1)) {
    held.pop()
    const start = text ? last.text.length + 1 : 0
    const moved = mentions.map(({ at, ...mention }) => ({ ...mention, at: at === undefined ? at : at + start }))
    text = last.text + (text && `\n${text}`)
    mentions = [...last.mentions, ...moved]
    ;({ quoted, lost } = last)
    failed = true
  }
  return { text, mentions, quoted, lost, leaving: [], held: held.length > 0 ? held : undefined, failed }
}

function canJoin(message: Writing, next: Writing): boolean {
  if (next.quoted) return false
  return !next.text || (!message.quoted && !message.lost && !isTooLong(`${message.text}\n${next.text}`))
}

/** Takes a message out of the draft that was given back and turns out to have arrived. */
function dropOnceArrived(key: string, lost: LostAnswer): void {
  const stop = lost.outgoing.subscribe(() => {
    const { held = [], ...draft } = draftOf(key)
    const others = held.filter(message => message.lost !== lost)
    const typed = draft.lost === lost ? NOTHING_WRITTEN : draft
    if (typed === draft && others.length === held.length) stop()
    else if (hasArrived(lost.outgoing)) hold(key, { ...draft, ...typed, held: others.length > 0 ? others : undefined })
  })
}
