import { labelOf, useI18n } from '../../i18n'
import { joinClasses, Skeleton } from '../../kit'
import { NoteLink } from '../note/note-link'
import { TITLE_LINK } from '../note/parts'
import { factLine, NOTE_KIND_LABELS, subjectOf } from '../vocabulary'
import { useShortList } from './use-short-list'

const MOST_NOTES = 20

export function LatestNotes({ limit = 5 }: { limit?: number }) {
  const { t, format } = useI18n()
  const { isHidden, entries } = useShortList({ pageSize: Math.min(MOST_NOTES, Math.max(1, limit)) })
  if (isHidden) return null
  if (!entries) return <Skeleton variant="rect" />
  if (entries.length === 0) return <p className="text-sm text-muted">{t('meetings.notes.empty')}</p>
  return (
    <ul className="divide-y">
      {entries.map(entry => (
        <li key={entry.id} className="py-2 first:pt-0 last:pb-0">
          <NoteLink id={entry.id} className={joinClasses(TITLE_LINK, 'block truncate')}>
            <bdi>{subjectOf(entry, t)}</bdi>
          </NoteLink>
          <p className="text-xs text-muted tabular-nums">
            {factLine(labelOf(NOTE_KIND_LABELS, entry.kind, t), entry.startedAt && format.date(entry.startedAt))}
          </p>
        </li>
      ))}
    </ul>
  )
}
