import type { MeetingNote } from '@velto/api-client'
import { Square } from 'lucide-react'
import { lazy, Suspense } from 'react'
import { apiErrorMessage, RecordBoundary } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Button, buttonClasses, Notice, Skeleton } from '../../kit'
import { micHelpSteps } from '../live/mic-help'
import type { LiveNotesSession } from '../live/use-live-notes-session'
import { NoteLink } from '../note/note-link'
import { CAPTURE_PROBLEM_LABELS } from '../vocabulary'

const LazyNoteView = lazy(async () => ({ default: (await import('../note/note-view')).NoteView }))

const RecordingDot = () => (
  <span
    aria-hidden="true"
    className="size-2 shrink-0 animate-pulse rounded-full bg-mark-danger motion-reduce:animate-none"
  />
)

export function Listening({ session: { heard, missed, cutOff, stop } }: { session: LiveNotesSession }) {
  const t = useTranslate()
  return (
    <>
      <p
        role="status"
        className="flex items-center gap-2 rounded-md bg-danger px-3 py-2 text-sm font-medium text-danger-text"
      >
        <RecordingDot />
        {t('meetings.notes.recordingBanner')}
      </p>
      {/* A reversed column stays scrolled to its end as lines arrive, unless the person has scrolled back. */}
      <section
        aria-label={t('meetings.notes.transcript')}
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- it scrolls by keyboard
        tabIndex={0}
        className="flex h-36 flex-col-reverse overflow-y-auto"
      >
        {heard ? (
          <p
            dir="auto"
            data-notes-live-text=""
            className="mb-auto w-fit leading-relaxed wrap-anywhere whitespace-pre-line"
          >
            {heard}
          </p>
        ) : (
          <p className="mb-auto text-muted">{t('meetings.notes.waitingForWords')}</p>
        )}
      </section>
      {cutOff && <CutOff />}
      <Missed count={missed} />
      <div data-notes-record-control="stop" className="flex items-center justify-between gap-3 border-t pt-3">
        <p data-notes-state="recording" className="flex items-center gap-2 text-sm font-medium">
          <RecordingDot />
          {t('meetings.notes.status.listening')}
        </p>
        <Button
          variant="danger"
          leadingIcon={<Square aria-hidden="true" className="fill-current" />}
          onClick={() => void stop()}
        >
          {t('meetings.notes.stop')}
        </Button>
      </div>
    </>
  )
}

export const CutOff = () => <Notice variant="warning" title={useTranslate()('meetings.notes.cutOff')} />

export function Missed({ count }: { count: number }) {
  const t = useTranslate()
  if (count === 0) return null
  return (
    <p role="status" className="text-xs text-warning-text">
      {t('meetings.notes.missed', { count })}
    </p>
  )
}

export function Failed({ session }: { session: LiveNotesSession }) {
  const { t, has } = useI18n()
  const { captureProblem, error, writeFailed } = session
  const cause = captureProblem ? t(CAPTURE_PROBLEM_LABELS[captureProblem]) : !!error && apiErrorMessage(error, t, has)
  return (
    <>
      <Notice variant="danger" title={cause || t('meetings.notes.notWritten')}>
        {cause && writeFailed && t('meetings.notes.notWritten')}
        {captureProblem === 'micDenied' && (
          <ol className="list-decimal ps-4">
            {micHelpSteps().map(step => (
              <li key={step}>{t(step)}</li>
            ))}
          </ol>
        )}
      </Notice>
      <div className="flex gap-2">
        {writeFailed && <Button onClick={() => void session.retryWrite()}>{t('meetings.notes.writeAgain')}</Button>}
        <Button variant="secondary" onClick={session.reset}>
          {t('meetings.notes.close')}
        </Button>
      </div>
    </>
  )
}

export function Written({ note, onOpen, onClose }: { note: MeetingNote; onOpen: () => void; onClose: () => void }) {
  const t = useTranslate()
  return (
    <div className="mx-auto flex w-full max-w-184 flex-col gap-4">
      <RecordBoundary>
        <Suspense fallback={<Skeleton variant="rect" />}>
          <LazyNoteView note={note} autoRead onDeleted={onClose} />
        </Suspense>
      </RecordBoundary>
      <div className="flex justify-end gap-2">
        <NoteLink id={note.id} className={buttonClasses({ variant: 'secondary' })} onOpen={onOpen}>
          {t('meetings.notes.openInNotes')}
        </NoteLink>
        <Button variant="ghost" onClick={onClose}>
          {t('meetings.notes.close')}
        </Button>
      </div>
    </div>
  )
}
