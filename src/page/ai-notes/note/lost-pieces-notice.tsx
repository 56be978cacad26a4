import { useTranslate } from '../../i18n'
import { Notice } from '../../kit'
import { useUnsent } from '../../unsent'
import { lostPiecesOf } from '../lost-pieces'
import { takenHere } from '../unsaved'

/** Says that a note which was recorded on this PC has gaps. */
export function LostPiecesNotice({ noteId }: { noteId: string }) {
  const t = useTranslate()
  const isRunning = useUnsent(takenHere, noteId)
  const count = isRunning ? 0 : lostPiecesOf(noteId)
  return count > 0 && <Notice variant="warning" title={t('meetings.notes.missed', { count })} />
}
