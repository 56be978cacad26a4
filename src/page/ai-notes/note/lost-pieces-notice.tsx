import { useTranslate } from '../../i18n'
import { useKept } from '../../kept/store'
import { Notice } from '../../kit'
import { lostPiecesOf } from '../lost-pieces'
import { takenHere } from '../taken-here'

/** Says that a note which was recorded on this PC has gaps. */
export function LostPiecesNotice({ noteId }: { noteId: string }) {
  const t = useTranslate()
  const isRunning = useKept(takenHere, noteId)
  const count = isRunning ? 0 : lostPiecesOf(noteId)
  return count > 0 && <Notice variant="warning" title={t('meetings.notes.missed', { count })} />
}
