import { lookUp } from '@velto/core'
import { apiErrorMessage } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Button, buttonClasses } from '../../kit'
import { errorMessageOf, secondsLeft } from '../live/session-state'
import type { LiveNotesSession } from '../live/use-live-notes-session'
import { NoteLink } from '../note/note-link'
import { Missed } from './live-notes-phases'

const IN_CALL_NOTE_ERRORS = {
  'meetings.error.callNotFound': 'meetings.call.notesNotInCall',
  'meetings.notes.error.callNotesOff': 'meetings.call.notesNotInCall',
}

interface CallNotesBubbleProps {
  session: LiveNotesSession
  /** Why notes did not start. */
  messageKey: string | null
  onClose: () => void
}

const Headline = ({ children }: { children: string }) => <p className="font-semibold text-text">{children}</p>

/** Says above the call's notes button what the notes are doing. */
export function CallNotesBubble({ session, messageKey, onClose }: CallNotesBubbleProps) {
  const t = useTranslate()
  const { phase, note } = session
  if (!messageKey && (phase === 'idle' || phase === 'listening')) return null
  return (
    <div
      role="status"
      className="absolute end-[-4rem] max-[60rem]:end-18 bottom-full z-10 mb-4 flex w-72 flex-col gap-1 rounded-xl bg-surface-float p-3.5 text-start text-sm text-muted shadow-float"
    >
      {messageKey && <p className="text-text">{t(messageKey)}</p>}
      {phase === 'opening' && <p className="text-text">{t('meetings.call.aiNotesStarting')}</p>}
      {phase === 'writing' && <Progress session={session} />}
      {phase === 'done' && (
        <>
          <Headline>{t('meetings.call.aiNotesDone')}</Headline>
          <p>{t('meetings.call.aiNotesPrivate')}</p>
        </>
      )}
      {phase === 'error' && <Stopped session={session} />}
      {(phase === 'error' || phase === 'done') && <Missed count={session.missed} />}
      {phase !== 'opening' && phase !== 'writing' && (
        <div className="mt-1.5 flex flex-wrap justify-end gap-2">
          {phase === 'done' && note && (
            <NoteLink id={note.id} className={buttonClasses({ variant: 'secondary', size: 'sm' })}>
              {t('meetings.call.aiNotesOpen')}
            </NoteLink>
          )}
          {session.writeFailed && (
            <Button variant="secondary" size="sm" onClick={() => void session.retryWrite()}>
              {t('meetings.notes.writeAgain')}
            </Button>
          )}
          <Button variant="ghost" size="sm" onClick={onClose}>
            {t('common.close')}
          </Button>
        </div>
      )}
    </div>
  )
}

function Progress({ session }: { session: LiveNotesSession }) {
  const t = useTranslate()
  const { writingStep, pending, cutOff } = session
  const seconds = secondsLeft(session)
  const time =
    seconds < 60
      ? t('meetings.call.aiNotesSeconds', { count: seconds })
      : t('meetings.call.aiNotesMinutes', { count: Math.ceil(seconds / 60) })
  return (
    <>
      <Headline>
        {writingStep === 'hearing' && pending > 0
          ? t('meetings.call.aiNotesHearing', { count: pending })
          : t('meetings.call.aiNotesWriting')}
      </Headline>
      <p>{cutOff ? t('meetings.notes.cutOff') : t('meetings.call.aiNotesTimeLeft', { time })}</p>
      <p>{t('meetings.call.aiNotesCanLeave')}</p>
    </>
  )
}

function Stopped({ session: { error, writeFailed } }: { session: LiveNotesSession }) {
  const { t, has } = useI18n()
  const inCallKey = lookUp(IN_CALL_NOTE_ERRORS)(errorMessageOf(error))
  return (
    <>
      <Headline>{t('meetings.call.aiNotesStopped')}</Headline>
      {!!error && <p>{inCallKey ? t(inCallKey) : apiErrorMessage(error, t, has)}</p>}
      {writeFailed && <p>{t('meetings.notes.notWritten')}</p>}
    </>
  )
}
