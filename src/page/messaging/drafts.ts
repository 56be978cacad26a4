import type { MentionSpan } from '@velto/api-client'
import { outgoingMessage, type PickedMention } from './composer/mentions'
import { unsent, useUnsent } from '../unsent'

export type SendMessage = (body: string, mentions: MentionSpan[]) => Promise<unknown>

interface Writing {
  text: string
  mentions: readonly PickedMention[]
}

interface Leaving extends Writing {
  send: SendMessage
}

export interface Draft extends Writing {
  /** Messages being sent or queued, oldest first. */
  leaving: readonly Leaving[]
  /** Sending failed, and `text` includes the restored message. */
  failed: boolean
}

export const drafts = unsent<Draft>({ text: '', mentions: [], leaving: [], failed: false })

/** A draft's key: the conversation id, plus the thread id if there is one. */
export const draftKeyOf = (conversationId: string, threadId?: string): string =>
  threadId === undefined ? conversationId : `${conversationId}/${threadId}`

export const draftOf = drafts.of

export const useDraft = (key: string): Draft => useUnsent(drafts, key)

const hold = (key: string, draft: Draft): void =>
  drafts.put(key, draft.text || draft.leaving.length > 0 ? draft : drafts.nothing)

export const writeDraft = (key: string, text: string, mentions: readonly PickedMention[]): void =>
  hold(key, { ...draftOf(key), text, mentions })

/** Clears the draft at once and queues its text. The queue is sent in order, even after the composer unmounts. */
export async function sendDraft(key: string, send: SendMessage): Promise<void> {
  const { text, mentions, leaving } = draftOf(key)
  hold(key, { ...drafts.nothing, leaving: [...leaving, { text, mentions, send }] })
  if (leaving.length > 0) return
  let next = draftOf(key).leaving[0]
  while (next) {
    const message = outgoingMessage(next.text, next.mentions)
    const arrived = await next.send(message.body, message.mentions).then(
      () => true,
      () => false,
    )
    const held = draftOf(key)
    // Stop if the queue was replaced meanwhile, for example after a new sign-in.
    if (held.leaving[0] !== next) return
    const rest = held.leaving.slice(1)
    hold(key, arrived ? { ...held, leaving: rest } : takenBack(held))
    next = arrived ? rest[0] : undefined
  }
}

/** Restores unsent messages to the draft, in front of whatever was typed since. */
function takenBack({ leaving, text, mentions }: Draft): Draft {
  const back: Draft = { ...drafts.nothing, failed: true }
  for (const piece of [...leaving, { text, mentions }].filter(piece => piece.text)) {
    const start = back.text ? back.text.length + 1 : 0
    const moved = piece.mentions.map(({ at, ...mention }) => ({ ...mention, at: at === undefined ? at : at + start }))
    back.text += start ? `\n${piece.text}` : piece.text
    back.mentions = [...back.mentions, ...moved]
  }
  return back
}
