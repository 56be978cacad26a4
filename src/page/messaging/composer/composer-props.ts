import type { SendMessage } from '../drafts'
import type { NamedConversation } from '../failure-toast'
import type { MentionablePerson } from './mentions'

export interface MessageComposerProps {
  /** Identifies the draft; see `draftKeyOf`. A new key remounts the composer. */
  draftKey: string
  /** Named by a toast when a send fails after the user has moved on. */
  conversation: NamedConversation
  /** Also the textarea's accessible name. */
  placeholder: string
  /** Who can be mentioned. */
  people: readonly MentionablePerson[]
  /** It comes into sight because somebody wants to write. */
  takesFocus?: boolean
  onSend: SendMessage
  scheduleHref?: string | undefined
  /** Called with the chosen file; see `useAttach` and `OutgoingFiles`. */
  onAttach?: ((file: File) => void) | undefined
  onVoiceNote?: ((audio: Blob, durationMs: number) => Promise<unknown>) | undefined
  /** A call lies over the composer: a recording must not go on unseen beneath it. */
  covered?: boolean
  onSuggest?: (() => Promise<string[]>) | undefined
  describeFailure?: ((error: unknown, what: 'suggestion' | 'voiceNote') => string) | undefined
}
