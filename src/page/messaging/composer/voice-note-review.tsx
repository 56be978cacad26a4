import { SendHorizontal } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { Button, FailureLine } from '../../kit'
import { AudioPlayer } from '../attachments/audio-player'
import { formatDuration } from './format-duration'
import type { HeldVoiceNote } from './voice-notes'

interface VoiceNoteReviewProps {
  note: HeldVoiceNote
  /** Omitted when the note can no longer be sent. */
  onSend?: () => void
  onDiscard: () => void
}

/** A finished recording, to be heard before it goes out. */
export function VoiceNoteReview({ note, onSend, onDiscard }: VoiceNoteReviewProps) {
  const t = useTranslate()
  const { durationMs, sending, failure } = note
  const label = t('meetings.chat.voice.review')

  return (
    <div className="flex min-h-22 flex-col justify-center gap-2 p-1.75 ps-3.75">
      <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
        <p className="flex-1 whitespace-nowrap">
          {label}{' '}
          <bdi dir="ltr" className="text-xs text-subtle tabular-nums">
            {formatDuration(durationMs)}
          </bdi>
        </p>
        <AudioPlayer audio={note.audio} durationMs={durationMs} label={label} />
      </div>
      {failure && <FailureLine>{failure}</FailureLine>}
      <div className="flex justify-end gap-2">
        <Button variant="secondary" size="sm" disabled={sending} onClick={onDiscard}>
          {t('meetings.chat.voice.discard')}
        </Button>
        {onSend && (
          <Button
            size="sm"
            loading={sending}
            leadingIcon={<SendHorizontal aria-hidden="true" className="rtl:-scale-x-100" />}
            onClick={onSend}
          >
            {t('meetings.chat.voice.send')}
          </Button>
        )}
      </div>
    </div>
  )
}
