import type { ChatMessage, MentionSpan } from '@velto/api-client'
import { kept, useKept } from '../kept/store'
import { outgoingMessage, type PickedMention } from './composer/mentions'
import { isTooLong } from './composer/message-length'
import { LostAnswer } from './send-once'

export type SendMessage = (body: string, mentions: MentionSpan[], quoted?: ChatMessage) => Promise<unknown>

interface Writing {
  text: string
  mentions: readonly PickedMention[]
  /** The message that this one quotes. */
  quoted?: ChatMessage | undefined
  /** The message may have been taken. It is forgotten once the text is changed. */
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

const LOOK_AGAIN_MS = 5_000
const LOOK_AGAIN_MAX_MS = 60_000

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
  hold(key, { ...draftOf(key), quoted })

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
    const failure = await told(sendUnlessArrived(next, send)).then(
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
      if (lost && lost !== next.lost) void dropOnceArrived(key, lost)
      return
    }
    hold(key, { ...current, leaving: rest })
    next = rest[0]
  }
}

async function sendUnlessArrived({ text, mentions, quoted, lost }: Writing, send: SendMessage): Promise<void> {
  if (lost && (await lost.hasArrived())) return
  const message = outgoingMessage(text, mentions)
  await send(message.body, message.mentions, quoted)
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
async function dropOnceArrived(key: string, lost: LostAnswer): Promise<void> {
  const isLost = (message: Writing) => message.lost === lost
  for (let waitMs = LOOK_AGAIN_MS; ; waitMs = Math.min(LOOK_AGAIN_MAX_MS, waitMs * 2)) {
    await new Promise(resolve => setTimeout(resolve, waitMs))
    const now = draftOf(key)
    if (![now, ...now.leaving, ...(now.held ?? [])].some(isLost)) return
    const arrived = await lost.hasArrived().catch(() => undefined)
    if (arrived === undefined) continue
    const { held = [], ...draft } = draftOf(key)
    const others = held.filter(message => !isLost(message))
    const left = { ...draft, held: others.length > 0 ? others : undefined }
    if (arrived) hold(key, isLost(draft) ? { ...left, ...NOTHING_WRITTEN } : left)
    return
  }
}
