import type { SpeechSettings } from '@velto/api-client'
import { NotebookPen } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { useTranslate } from '../../i18n'
import { joinClasses, PartBoundary } from '../../kit'
import { useLawConsent } from '../live/law'
import { isRecording } from '../live/session-state'
import { DEFAULT_CHUNK_SECONDS } from '../live/use-live-notes-session'
import { useTaker } from '../live/use-taker'
import { CAPTURE_PROBLEM_LABELS } from '../vocabulary'
import { CallNotesBubble } from './call-notes-bubble'

interface CallNotesButtonProps {
  callId: string
  subject: string
  /** The call's mixed sound; null where the page has no audio graph. */
  openStream: () => MediaStream | null
  className?: string
  /** Told whether the stream is in use, at first and on every change. */
  onListening?: (listening: boolean) => void
}

function blockedKey({ consent, writer }: SpeechSettings): string {
  if (!consent) return 'meetings.notes.needsConsent'
  return writer === 'ready' ? 'meetings.notes.error.speechNoEngine' : 'meetings.notes.needsWriter'
}

/** Takes notes of an in-house call. */
export function CallNotesButton({ callId, subject, openStream, className, onListening }: CallNotesButtonProps) {
  const t = useTranslate()
  const [messageKey, setMessageKey] = useState<string | null>(null)
  // A call keeps the machine busy enough: the device hears only when no server can.
  const taker = useTaker('lastResort')
  const { session, settings } = taker
  const { phase } = session
  const isActive = isRecording(session)
  const consent = useLawConsent(begin, t('meetings.call.aiNotesEveryoneTold'))

  const report = useEffectEvent((listening: boolean) => onListening?.(listening))
  useEffect(() => {
    report(isActive)
  }, [isActive])

  function begin() {
    const stream = openStream()
    if (!stream) return setMessageKey(CAPTURE_PROBLEM_LABELS.unsupported)
    const parallel = taker.serverEngine && taker.chunkSeconds <= DEFAULT_CHUNK_SECONDS ? 2 : 1
    const call = { id: callId }
    void session.start({ kind: 'video_call', subject, source: 'call', stream, call, parallel, ...taker.hearing })
  }

  function clear() {
    setMessageKey(null)
    session.reset()
  }

  function press() {
    if (isActive) return void session.stop()
    clear()
    if (settings && taker.isBlocked) setMessageKey(blockedKey(settings))
    else consent.askAndBegin()
  }

  if (!taker.enabled && phase === 'idle') return null
  const label = t(isActive ? 'meetings.call.aiNotesStop' : 'meetings.call.aiNotes')
  return (
    <div className="relative flex">
      <button
        type="button"
        aria-label={label}
        title={label}
        aria-pressed={isActive}
        disabled={phase === 'writing' || (!isActive && taker.isLoading)}
        className={joinClasses(className, isActive && 'bg-danger! text-danger-text!')}
        onClick={press}
      >
        <NotebookPen aria-hidden="true" />
      </button>
      <PartBoundary>
        <CallNotesBubble session={session} messageKey={messageKey} onClose={clear} />
      </PartBoundary>
      {consent.dialog}
    </div>
  )
}
