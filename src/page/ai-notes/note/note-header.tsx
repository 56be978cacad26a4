import type { MeetingNote } from '@velto/api-client'
import { Link2 } from 'lucide-react'
import { labelOf, useI18n } from '../../i18n'
import { Badge } from '../../kit'
import { NOTE_LINK_LABELS, subjectOf } from '../vocabulary'
import { KindBadges, PeoplePresent, takenLine } from './parts'

export function NoteHeader({ note }: { note: MeetingNote }) {
  const i18n = useI18n()
  const { t } = i18n
  return (
    <header className="flex flex-col gap-1">
      <div className="flex flex-wrap gap-2">
        <KindBadges note={note} />
        {note.sharedWithCompany && <Badge variant="accent">{t('meetings.notes.sharedCompanyBadge')}</Badge>}
      </div>
      <h2 className="mt-1 text-2xl tracking-(--tracking-tight) wrap-anywhere">
        <bdi>{subjectOf(note, t)}</bdi>
      </h2>
      <p className="text-muted tabular-nums">{takenLine(note, i18n)}</p>
      <div className="flex flex-wrap gap-x-6 gap-y-1 empty:hidden">
        {note.link && (
          <p className="flex items-start gap-2 text-xs text-muted">
            <Link2 aria-hidden="true" className="mt-px size-3.5 shrink-0" />
            <span className="wrap-anywhere">
              {labelOf(NOTE_LINK_LABELS, note.link.kind, t)}: <bdi>{note.link.label}</bdi>
            </span>
          </p>
        )}
        <PeoplePresent names={note.people} />
      </div>
    </header>
  )
}
