import { useQueryClient } from '@tanstack/react-query'
import type { MeetingNote } from '@velto/api-client'
import { Pencil, Share2, Trash2 } from 'lucide-react'
import { useRef, useState } from 'react'
import { type I18nContext, useTranslate } from '../../i18n'
import { Button, useEscape } from '../../kit'
import { useNotesAccess } from '../access'
import { FailureNotice } from '../failure-notice'
import { notesApi } from '../notes-api'
import { acceptNote } from '../queries'
import { useChange } from '../use-change'
import { MoreActionsMenu } from './more-actions'
import type { NoteProps } from './parts'
import { ShareNoteDialog } from './share-note-dialog'

interface NoteFooterProps extends NoteProps {
  /** Absent while the note is being edited. */
  onEdit: (() => void) | undefined
  onDeleted: (() => void) | undefined
}

/** What the taker of a note can do with it. */
export function NoteFooter({ note, onChanged, onEdit, onDeleted }: NoteFooterProps) {
  const t = useTranslate()
  const queryClient = useQueryClient()
  const { door, canEdit, canDelete } = useNotesAccess()
  const [sharing, setSharing] = useState(false)
  const [confirming, setConfirming] = useState(false)
  const remove = useChange({
    mutationFn: () => notesApi(door).remove(note.id),
    onSuccess: () => acceptNote(queryClient),
  })
  const footer = useRef<HTMLElement>(null)
  useEscape(confirming && !remove.isPending, footer, () => setConfirming(false))
  const share = {
    key: 'share',
    label: t('meetings.notes.share.button'),
    icon: <Share2 />,
    onSelect: () => setSharing(true),
  }
  return (
    <>
      <footer ref={footer} className="flex flex-wrap items-center gap-2 border-t pt-4">
        {onEdit && canEdit && note.status !== 'listening' && (
          <Button variant="secondary" size="sm" leadingIcon={<Pencil aria-hidden="true" />} onClick={onEdit}>
            {t('meetings.notes.edit')}
          </Button>
        )}
        <MoreActionsMenu secondary={[canEdit && share]} />
        {canDelete && !confirming && (
          <Button
            variant="ghost"
            size="sm"
            leadingIcon={<Trash2 aria-hidden="true" />}
            onClick={() => setConfirming(true)}
          >
            {t('meetings.notes.delete')}
          </Button>
        )}
        {confirming && (
          <div role="alert" className="flex flex-wrap items-center gap-2 ps-2 text-sm">
            {t('meetings.notes.deleteConfirm')}
            <Button
              variant="danger"
              size="sm"
              loading={remove.isPending}
              // Given to `mutate`, so that a late answer doesn't close whatever is open by then.
              onClick={() => remove.mutate(undefined, { onSuccess: () => onDeleted?.() })}
            >
              {t('meetings.notes.delete')}
            </Button>
            <Button variant="ghost" size="sm" disabled={remove.isPending} onClick={() => setConfirming(false)}>
              {t('meetings.notes.cancel')}
            </Button>
          </div>
        )}
        <p className="ms-auto text-xs text-muted">{sharingLine(note, t)}</p>
      </footer>
      <FailureNotice error={remove.error} />
      {sharing && <ShareNoteDialog note={note} onClose={() => setSharing(false)} onSaved={onChanged} />}
    </>
  )
}

function sharingLine({ sharedWithCompany, sharedWith: { length: count } }: MeetingNote, t: I18nContext['t']): string {
  if (sharedWithCompany) return t('meetings.notes.share.companyNow')
  return count > 0 ? t('meetings.notes.share.peopleNow', { count }) : t('meetings.notes.share.privateNow')
}
