import { useQuery } from '@tanstack/react-query'
import { Sparkles } from 'lucide-react'
import { useI18n } from '../../i18n'
import { joinClasses } from '../../kit'
import { useNotesAccess } from '../access'
import { NoteLink } from '../note/note-link'
import { TITLE_LINK } from '../note/parts'
import { conversationNotesQuery } from '../queries'

/** The notes of a conversation's calls, in its details. */
export function ChannelNotes({ channelId }: { channelId: string }) {
  const { t, format } = useI18n()
  const { door, available, canRead } = useNotesAccess()
  const enabled = available && canRead && door === 'meetings'
  const { data, isError } = useQuery({ ...conversationNotesQuery(channelId), enabled })
  if (!enabled || isError) return null
  return (
    <section aria-label={t('meetings.chat.details.notesTitle')} className="flex flex-col gap-2 text-xs text-muted">
      <h3>{t('meetings.chat.details.notesTitle')}</h3>
      {!data?.items.length && <p>{t(data ? 'meetings.chat.details.notesNone' : 'states.loading')}</p>}
      <ul className="flex flex-col gap-2 empty:hidden">
        {data?.items.map(({ id, subject, startedAt, status, actionCount }) => (
          <li key={id} className="flex items-center gap-2.5">
            <Sparkles aria-hidden="true" className="size-7 shrink-0 rounded-md border p-1.25" />
            <div className="min-w-0">
              <NoteLink id={id} className={joinClasses(TITLE_LINK, 'block truncate text-sm text-text')}>
                <bdi>{subject || t('meetings.chat.details.notesUntitled')}</bdi>
              </NoteLink>
              <p className="tabular-nums">
                {startedAt && format.date(startedAt)} ·{' '}
                {status === 'listening'
                  ? t('meetings.chat.details.notesListening')
                  : t('meetings.chat.details.notesActions', { count: actionCount })}
              </p>
            </div>
          </li>
        ))}
      </ul>
      <p>{t('meetings.chat.details.notesPrivate')}</p>
    </section>
  )
}
