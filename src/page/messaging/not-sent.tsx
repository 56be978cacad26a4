import { CircleAlert } from 'lucide-react'
import { useSyncExternalStore } from 'react'
import { useTranslate } from '../i18n'
import { uploads } from './composer/uploads'
import { voiceNotes } from './composer/voice-notes'
import { draftKeyOf, drafts, isNotSent } from './drafts'

function subscribe(listener: () => void): () => void {
  const stops = [drafts, voiceNotes, uploads].map(store => store.subscribe(listener))
  return () => stops.forEach(stop => stop())
}

const failedDraftKeys = (): string[] => [
  ...drafts.keys().filter(key => isNotSent(drafts.of(key))),
  ...voiceNotes.keys().filter(key => voiceNotes.of(key)?.failure),
  ...uploads.keys().filter(key => uploads.of(key).some(({ failure }) => failure)),
]

/**
 * Whether a text, file or voice note failed to go out and has been neither sent again nor discarded: in one thread, or
 * anywhere in the conversation.
 */
export function useNotSent(conversationId: string, threadId?: string): boolean {
  const own = draftKeyOf(conversationId, threadId)
  return useSyncExternalStore(subscribe, () => failedDraftKeys().some(key => key === own || key.startsWith(`${own}/`)))
}

/** Where something typed or recorded waits, sent in vain or not at all. */
export function useUnsentKeys(): string[] {
  const keys = useSyncExternalStore(subscribe, () => [...new Set([...drafts.keys(), ...voiceNotes.keys()])].join('\n'))
  return keys ? keys.split('\n') : []
}

export function NotSentMark() {
  const t = useTranslate()
  return (
    <span className="inline-flex shrink-0 items-center gap-1 font-semibold text-danger-text">
      <CircleAlert aria-hidden="true" className="size-3" />
      {t('meetings.chat.notSent.mark')}
    </span>
  )
}
