import { useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { catchFocus } from '../../kit'
import type { SendMessage } from '../drafts'
import { type NamedConversation, useComposerInSight, useFailureToast } from '../failure-toast'
import { LeavingMessages } from './leaving-messages'
import type { MentionablePerson } from './mentions'
import { VoiceNoteRecorder } from './voice-note-recorder'
import { VoiceNoteReview } from './voice-note-review'
import { awaitVoiceNote, discardVoiceNote, keepVoiceNote, sendVoiceNote, useVoiceNote } from './voice-notes'
import type { VoiceNote } from './voice-recording'
import { WritingPane } from './writing-pane'

export interface MessageComposerProps {
  /** Identifies the draft; see `draftKeyOf`. A new key remounts the composer. */
  draftKey: string
  /** Named by a toast when a send fails after the user has moved on. */
  conversation: NamedConversation
  /** Also the textarea's accessible name. */
  placeholder: string
  /** Who can be mentioned. */
  people: readonly MentionablePerson[]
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

/** The composer at the bottom of a conversation. Controls whose callback is omitted are not rendered. */
export const MessageComposer = (props: MessageComposerProps) => (
  <div key={props.draftKey}>
    <LeavingMessages draftKey={props.draftKey} />
    <Composer {...props} />
  </div>
)

function Composer(props: MessageComposerProps) {
  const { draftKey, conversation, onSend, onVoiceNote, covered = false, describeFailure } = props
  const t = useTranslate()
  const frame = useComposerInSight(draftKey)
  const toldOnFailure = useFailureToast(draftKey, conversation)
  const box = useRef<HTMLTextAreaElement>(null)
  const [recording, setRecording] = useState(false)
  const note = useVoiceNote(draftKey)
  const isWriting = !onVoiceNote || (!recording && !note)

  useEffect(() => {
    const field = box.current
    if (!isWriting) return () => catchFocus(field)
  }, [isWriting])

  function record() {
    awaitVoiceNote(draftKey)
    setRecording(true)
  }

  function keep(recorded: VoiceNote) {
    keepVoiceNote(draftKey, recorded)
    setRecording(false)
  }

  const sendText: SendMessage = (...message) => toldOnFailure(onSend(...message), 'meetings.chat.notSent.message')

  function sendNote(send: NonNullable<typeof onVoiceNote>) {
    const failureKey = 'meetings.chat.voice.sendFailed'
    void sendVoiceNote(
      draftKey,
      (...recorded) => toldOnFailure(send(...recorded), failureKey),
      error => describeFailure?.(error, 'voiceNote') ?? t(failureKey),
    )
  }

  return (
    <div
      ref={frame}
      className="@container relative rounded-xl border border-line-strong bg-surface-raised text-base transition-colors duration-(--duration-fast) has-[textarea:focus-visible]:border-accent has-[textarea:focus-visible]:ring-3 has-[textarea:focus-visible]:ring-accent-tint-strong"
    >
      {onVoiceNote && note && (
        <VoiceNoteReview
          note={note}
          onSend={() => sendNote(onVoiceNote)}
          onDiscard={() => discardVoiceNote(draftKey)}
        />
      )}
      {recording && <VoiceNoteRecorder interrupted={covered} onDone={keep} onClose={() => setRecording(false)} />}
      {/* Hidden, not unmounted, to keep the caret and the undo history. */}
      <div className={isWriting ? 'contents' : 'hidden'}>
        <WritingPane {...props} box={box} onSend={sendText} onRecord={onVoiceNote && record} />
      </div>
    </div>
  )
}
