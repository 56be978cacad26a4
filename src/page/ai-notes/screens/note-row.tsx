import type { NoteListEntry } from '@velto/api-client'
import { useI18n } from '../../i18n'
import { Badge } from '../../kit'
import { KindBadges, PeoplePresent, takenLine } from '../note/parts'
import { factLine, subjectOf } from '../vocabulary'

export function NoteRow({ entry, onOpen }: { entry: NoteListEntry; onOpen: () => void }) {
  const i18n = useI18n()
  const { t } = i18n
  return (
    <li className="border-t">
      <button type="button" className="group flex w-full flex-col gap-1 rounded-xs py-3.5 text-start" onClick={onOpen}>
        <span className="flex flex-wrap items-center gap-x-2 gap-y-1">
          <bdi className="font-semibold wrap-anywhere group-hover:text-accent">{subjectOf(entry, t)}</bdi>
          <KindBadges note={entry} />
          {!entry.isMine && <Badge variant="accent">{t('meetings.notes.sharedWithMe')}</Badge>}
        </span>
        <span className="text-xs wrap-anywhere text-muted tabular-nums">
          {factLine(takenLine(entry, i18n), entry.link?.label)}
        </span>
        <PeoplePresent names={entry.people} />
        {entry.excerpt && <bdi className="line-clamp-2 max-w-184 self-start wrap-anywhere">{entry.excerpt}</bdi>}
      </button>
    </li>
  )
}
