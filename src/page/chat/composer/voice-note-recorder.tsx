import { SendHorizontal, Square, Trash2, X } from 'lucide-react'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, IconButton, joinClasses } from '../../kit'
import { useSource } from '../attachments/bytes'
import { formatDuration } from './format-duration'
import {
  MAX_VOICE_NOTE_MS,
  recordVoice,
  type VoiceNote,
  type VoiceProblem,
  type VoiceRecording,
} from './voice-recording'

const VOICE_PROBLEM_KEYS: Record<VoiceProblem, string> = {
  denied: 'meetings.chat.voice.micDenied',
  noMic: 'meetings.chat.voice.noMic',
  failed: 'meetings.chat.voice.micFailed',
  unsupported: 'meetings.chat.voice.unsupported',
}

interface VoiceNoteRecorderProps {
  onSend: (audio: Blob, durationMs: number) => Promise<unknown>
  describeFailure: (error: unknown) => string
  onClose: () => void
}

/** Records as soon as it is drawn; what was not sent goes with it. */
export function VoiceNoteRecorder({ onSend, describeFailure, onClose }: VoiceNoteRecorderProps) {
  const t = useTranslate()
  const frame = useRef<HTMLDivElement>(null)
  const stopButton = useRef<HTMLButtonElement>(null)
  const recording = useRef<VoiceRecording>(null)
  const [elapsed, setElapsed] = useState<number | null>(null)
  const [note, setNote] = useState<VoiceNote | null>(null)
  const [problem, setProblem] = useState<VoiceProblem | null>(null)
  const running = elapsed !== null

  useEffect(() => {
    const started = recordVoice({ onElapsed: setElapsed, onDone: setNote, onProblem: setProblem })
    recording.current = started
    return started.discard
  }, [])

  // The keyboard follows the control that it would be lost with.
  const step = problem ? 'problem' : note ? 'review' : running ? 'recording' : 'starting'
  useEffect(() => (step === 'recording' ? stopButton : frame).current?.focus(), [step])

  function onKeyDown(event: KeyboardEvent) {
    if (event.key !== 'Escape' || (step !== 'starting' && step !== 'recording')) return
    event.preventDefault()
    event.stopPropagation()
    onClose()
  }

  return (
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- catches the keys of the buttons inside
    <div
      ref={frame}
      tabIndex={-1}
      onKeyDown={onKeyDown}
      className="flex min-h-22 flex-col justify-center p-1.75 outline-hidden"
    >
      {problem ? (
        <div role="alert" className="flex items-center gap-2 ps-2">
          <p className="min-w-0 flex-1 text-danger-text">{t(VOICE_PROBLEM_KEYS[problem])}</p>
          <IconButton size="sm" label={t('common.close')} icon={<X />} onClick={onClose} />
        </div>
      ) : note ? (
        <VoiceNoteReview note={note} onSend={onSend} describeFailure={describeFailure} onClose={onClose} />
      ) : (
        <div className="flex items-center gap-2 ps-2">
          <span
            aria-hidden="true"
            className={joinClasses(
              'size-2.5 shrink-0 rounded-full bg-mark-danger',
              running ? 'animate-pulse motion-reduce:animate-none' : 'opacity-40',
            )}
          />
          <p role="status" className="min-w-0 flex-1 tabular-nums">
            {running
              ? t('meetings.chat.voice.recording', {
                  time: formatDuration(elapsed),
                  max: formatDuration(MAX_VOICE_NOTE_MS),
                })
              : t('meetings.chat.voice.starting')}
          </p>
          <IconButton size="sm" label={t('meetings.chat.voice.discard')} icon={<Trash2 />} onClick={onClose} />
          <Button
            ref={stopButton}
            size="sm"
            disabled={!running}
            leadingIcon={<Square aria-hidden="true" className="fill-current" />}
            onClick={() => recording.current?.stop()}
          >
            {t('meetings.chat.voice.stop')}
          </Button>
        </div>
      )}
    </div>
  )
}

function VoiceNoteReview({ note, onSend, describeFailure, onClose }: VoiceNoteRecorderProps & { note: VoiceNote }) {
  const t = useTranslate()
  const player = useSource(note.audio)
  const [sending, setSending] = useState(false)
  const [failure, setFailure] = useState('')
  const label = t('meetings.chat.voice.review')

  async function send() {
    setSending(true)
    setFailure('')
    try {
      await onSend(note.audio, note.durationMs)
      onClose()
    } catch (error) {
      setFailure(describeFailure(error))
      setSending(false)
    }
  }

  return (
    <div className="flex flex-col gap-2 ps-2">
      <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
        <p className="flex-1 whitespace-nowrap">
          {label}{' '}
          <bdi dir="ltr" className="text-xs text-subtle tabular-nums">
            {formatDuration(note.durationMs)}
          </bdi>
        </p>
        {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- nobody wrote down what was said */}
        <audio ref={player} controls aria-label={label} className="h-9 w-64 max-w-full" />
      </div>
      {failure && (
        <p role="alert" className="text-sm text-danger-text">
          {failure}
        </p>
      )}
      <div className="flex justify-end gap-2">
        <Button variant="secondary" size="sm" disabled={sending} onClick={onClose}>
          {t('meetings.chat.voice.discard')}
        </Button>
        <Button
          size="sm"
          loading={sending}
          leadingIcon={<SendHorizontal aria-hidden="true" className="rtl:-scale-x-100" />}
          onClick={send}
        >
          {t('meetings.chat.voice.send')}
        </Button>
      </div>
    </div>
  )
}
