import type { MentionSpan } from '@velto/api-client'
import { outgoingMessage, type PickedMention } from './composer/mentions'
import { sendUnsent, unsent, useUnsent } from './unsent'

export interface Draft {
  text: string
  mentions: readonly PickedMention[]
  sending: 'no' | 'running' | 'failed'
}

export type SendMessage = (body: string, mentions: MentionSpan[]) => Promise<unknown>

const drafts = unsent<Draft>('texts', { text: '', mentions: [], sending: 'no' })

/** A draft's name: the conversation, and the thread in it. */
export const draftKeyOf = (conversationId: string, threadId?: string): string =>
  threadId === undefined ? conversationId : `${conversationId}/${threadId}`

export const draftOf = drafts.of

export const useDraft = (key: string): Draft => useUnsent(drafts, key)

export const writeDraft = (key: string, text: string, mentions: readonly PickedMention[]): void =>
  drafts.put(key, text ? { text, mentions, sending: draftOf(key).sending } : drafts.nothing)

export async function sendDraft(key: string, send: SendMessage): Promise<void> {
  const draft = draftOf(key)
  if (draft.sending === 'running') return
  const message = outgoingMessage(draft.text, draft.mentions)
  await sendUnsent(
    drafts,
    key,
    { ...draft, sending: 'running' },
    () => send(message.body, message.mentions),
    () => ({ ...draft, sending: 'failed' }),
  )
}
