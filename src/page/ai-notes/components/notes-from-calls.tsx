import type { NoteLinkRef } from '@velto/api-client'
import { labelOf, useI18n } from '../../i18n'
import { Badge, joinClasses, Skeleton } from '../../kit'
import { NoteLink } from '../note/note-link'
import { NoteSection, TITLE_LINK } from '../note/parts'
import { NOTE_KIND_LABELS, subjectOf } from '../vocabulary'
import { useShortList } from './use-short-list'

/** The notes taken for one record. */
export function NotesFromCalls({ link }: { link: NoteLinkRef }) {
  const { t, format } = useI18n()
  const { isHidden, entries } = useShortList({ linkKind: link.kind, linkId: link.id, pageSize: 10 })
  if (isHidden) return null
  return (
    <NoteSection title={t('meetings.notes.fromCalls')} aria-label={t('meetings.notes.fromCalls')}>
      {!entries && <Skeleton variant="rect" />}
      {entries?.length === 0 && <p className="text-sm text-muted">{t('meetings.notes.fromCallsEmpty')}</p>}
      <ul className="divide-y empty:hidden">
        {entries?.map(entry => (
          <li key={entry.id} className="flex items-center gap-2.5 py-2 last:pb-0">
            <Badge>{labelOf(NOTE_KIND_LABELS, entry.kind, t)}</Badge>
            <NoteLink id={entry.id} className={joinClasses(TITLE_LINK, 'wrap-anywhere')}>
              <bdi>{subjectOf(entry, t)}</bdi>
            </NoteLink>
            <span className="ms-auto shrink-0 text-xs text-muted tabular-nums">
              {entry.startedAt && format.date(entry.startedAt)}
            </span>
          </li>
        ))}
      </ul>
    </NoteSection>
  )
}
