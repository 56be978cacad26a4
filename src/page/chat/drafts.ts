import type { MentionSpan } from '@velto/api-client'
import { useCallback, useSyncExternalStore } from 'react'
import { queryClient } from '../query-client'
import { outgoingMessage, type PickedMention } from './composer/mentions'

export interface Draft {
  text: string
  mentions: readonly PickedMention[]
  sending: 'no' | 'running' | 'failed'
}

export type SendMessage = (body: string, mentions: MentionSpan[]) => Promise<unknown>

const EMPTY: Draft = { text: '', mentions: [], sending: 'no' }

/** Drafts lie beside the session's other data, above every screen, and go with it when the session ends. */
const HELD = ['chat', 'drafts']
queryClient.setQueryDefaults(HELD, { gcTime: Infinity })

const listeners = new Set<() => void>()

const heldDrafts = () => queryClient.getQueryData<ReadonlyMap<string, Draft>>(HELD)

function hold(key: string, draft: Draft): void {
  const drafts = new Map(heldDrafts())
  if (draft.text || draft.sending !== 'no') drafts.set(key, draft)
  else drafts.delete(key)
  queryClient.setQueryData(HELD, drafts)
  for (const listener of listeners) listener()
}

/** A draft's name: the conversation, and the thread in it. */
export const draftKeyOf = (conversationId: string, threadId?: string): string =>
  threadId === undefined ? conversationId : `${conversationId}/${threadId}`

export const draftOf = (key: string): Draft => heldDrafts()?.get(key) ?? EMPTY

export function useDraft(key: string): Draft {
  const subscribe = useCallback((listener: () => void) => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
  return useSyncExternalStore(subscribe, () => draftOf(key))
}

export const writeDraft = (key: string, text: string, mentions: readonly PickedMention[]): void =>
  hold(key, { text, mentions, sending: text ? draftOf(key).sending : 'no' })

/** The text stays until it has arrived, whichever screen is open by then. */
export async function sendDraft(key: string, send: SendMessage): Promise<void> {
  const { text, mentions, sending } = draftOf(key)
  if (sending === 'running') return
  const message = outgoingMessage(text, mentions)
  const sent: Draft = { text, mentions, sending: 'running' }
  hold(key, sent)
  const settle = (draft: Draft) => {
    // After a new sign-in the place may hold another person's draft.
    if (draftOf(key) === sent) hold(key, draft)
  }
  try {
    await send(message.body, message.mentions)
    settle(EMPTY)
  } catch {
    settle({ text, mentions, sending: 'failed' })
  }
}
