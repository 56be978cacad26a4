import { useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { catchFocus } from '../../kit'
import type { SendMessage } from '../drafts'
import type { MentionablePerson } from './mentions'
import { VoiceNoteRecorder } from './voice-note-recorder'
import { VoiceNoteReview } from './voice-note-review'
import { discardVoiceNote, keepVoiceNote, sendVoiceNote, useVoiceNote } from './voice-notes'
import type { VoiceNote } from './voice-recording'
import { WritingPane } from './writing-pane'

export interface MessageComposerProps {
  /** Identifies the draft; see `draftKeyOf`. A new key remounts the composer. */
  draftKey: string
  /** Also the textarea's accessible name. */
  placeholder: string
  /** Who can be mentioned. */
  people: readonly MentionablePerson[]
  onSend: SendMessage
  scheduleHref?: string | undefined
  /** Called with the chosen file; the caller shows progress and errors. */
  onAttach?: ((file: File) => void) | undefined
  onVoiceNote?: ((audio: Blob, durationMs: number) => Promise<unknown>) | undefined
  onSuggest?: (() => Promise<string[]>) | undefined
  describeFailure?: ((error: unknown, what: 'suggestion' | 'voiceNote') => string) | undefined
}

/** The composer at the bottom of a conversation. Controls whose callback is omitted are not rendered. */
export const MessageComposer = (props: MessageComposerProps) => <Composer key={props.draftKey} {...props} />

function Composer(props: MessageComposerProps) {
  const { draftKey, onVoiceNote, describeFailure } = props
  const t = useTranslate()
  const box = useRef<HTMLTextAreaElement>(null)
  const [recording, setRecording] = useState(false)
  const note = useVoiceNote(draftKey)
  const isWriting = !onVoiceNote || (!recording && !note)

  useEffect(() => {
    const field = box.current
    if (!isWriting) return () => catchFocus(field)
  }, [isWriting])

  function keep(recorded: VoiceNote) {
    keepVoiceNote(draftKey, recorded)
    setRecording(false)
  }

  const describe = (error: unknown) => describeFailure?.(error, 'voiceNote') ?? t('meetings.chat.voice.sendFailed')

  return (
    <div className="@container relative rounded-xl border border-line-strong bg-surface-raised text-base transition-colors duration-(--duration-fast) has-[textarea:focus-visible]:border-accent has-[textarea:focus-visible]:ring-3 has-[textarea:focus-visible]:ring-accent-tint-strong">
      {onVoiceNote && note && (
        <VoiceNoteReview
          note={note}
          onSend={() => void sendVoiceNote(draftKey, onVoiceNote, describe)}
          onDiscard={() => discardVoiceNote(draftKey)}
        />
      )}
      {recording && <VoiceNoteRecorder onDone={keep} onClose={() => setRecording(false)} />}
      {/* Hidden, not unmounted, to keep the caret and the undo history. */}
      <div className={isWriting ? 'contents' : 'hidden'}>
        <WritingPane {...props} box={box} onRecord={onVoiceNote && (() => setRecording(true))} />
      </div>
    </div>
  )
}
