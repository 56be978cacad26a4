import { useTranslate } from '../../i18n'
import { useKept } from '../../kept/store'
import { Button, Notice } from '../../kit'
import { useNotesAccess } from '../access'
import { FailureNotice } from '../failure-notice'
import { notesApi } from '../notes-api'
import { takenHere } from '../taken-here'
import { useChange } from '../use-change'
import type { NoteProps } from './parts'

/** The way out for a recording whose write failed, or never reached the server, after its taker had gone. */
export function UnwrittenNotice({ note, onChanged }: NoteProps) {
  const t = useTranslate()
  const { door, canTake } = useNotesAccess()
  const isRunning = useKept(takenHere, note.id)
  const write = useChange({ mutationFn: () => notesApi(door).stop(note.id), onSuccess: onChanged })
  const isUnwritten = note.status === 'failed' || note.status === 'listening'
  if (!isUnwritten || isRunning || !note.isMine || !canTake) return null
  return (
    <>
      <Notice variant="warning" title={t('meetings.notes.notWritten')}>
        {/* The record doesn't tell a stranded recording from one that runs on another PC. */}
        {note.status === 'listening' && <p>{t('meetings.notes.maybeElsewhere')}</p>}
        <Button variant="secondary" size="sm" className="mt-2" loading={write.isPending} onClick={() => write.mutate()}>
          {t('meetings.notes.writeAgain')}
        </Button>
      </Notice>
      <FailureNotice error={write.error} />
    </>
  )
}
