import { useQuery } from '@tanstack/react-query'
import { isOutOfReach } from '@velto/api-client/errors'
import { RenderErrorBoundary } from '../../errors'
import { useTranslate } from '../../i18n'
import { AdaptiveDrawer, Skeleton } from '../../kit'
import { RetryButton } from '../../meetings-common/states'
import { useNotesAccess } from '../access'
import { FailureNotice } from '../failure-notice'
import { noteQuery } from '../queries'
import { NoteView } from './note-view'

interface NoteDialogProps {
  id: string
  onClose: () => void
  /** For a host that keeps the drawer mounted while it slides out. */
  open?: boolean
}

export function NoteDialog({ id, onClose, open = true }: NoteDialogProps) {
  const t = useTranslate()
  const { door } = useNotesAccess()
  const query = useQuery({ ...noteQuery(door, id), enabled: open })
  const { data, error, isPending } = query
  // Gone once it is deleted or no longer shared. Any other failed refetch leaves it on screen.
  const isGone = isOutOfReach(error)
  const note = open && isGone ? undefined : data
  return (
    <AdaptiveDrawer
      size="lg"
      open={open}
      onClose={onClose}
      title={note?.subject || t('meetings.notes.untitled')}
      closeLabel={t('meetings.notes.close')}
    >
      {isPending && <Skeleton variant="rect" />}
      {note ? (
        <RenderErrorBoundary variant="screen" resetKey={id}>
          <NoteView key={id} note={note} onDeleted={onClose} />
        </RenderErrorBoundary>
      ) : (
        <FailureNotice error={error}>{!isGone && <RetryButton query={query} />}</FailureNotice>
      )}
    </AdaptiveDrawer>
  )
}
