import type { AgendaItem, MeetingDetail } from '@velto/api-client'
import { getClient } from '../../api'
import { useTranslate } from '../../i18n'
import { SectionCard } from '../../kit'
import { FailureLine } from '../../meetings-common/states'
import { useMeetingsCan } from '../../session'
import { unsent } from '../../unsent'
import { showSaved } from '../common/cache'
import { useDraft } from '../common/drafts'
import { Note, UnsavedMark, Written } from '../common/parts'
import { useWrite } from '../../meetings-common/use-write'
import { AgendaEditor } from './agenda-editor'
import { type AgendaDraft, toAgendaDrafts, toAgendaInputs, toAgendaItems } from './agenda-rows'
import { REACHABLE } from './page-parts'

const agendaDrafts = unsent<AgendaDraft[] | null>(null)

export function AgendaSection({ detail: { meeting, agenda } }: { detail: MeetingDetail }) {
  const t = useTranslate()
  const mayUpdate = useMeetingsCan('agendas', 'update')
  const { draft, edit, settle } = useDraft(agendaDrafts, meeting.id)
  const save = useWrite('meetings.agenda.saveFailed', async (rows: AgendaDraft[]) => {
    await getClient().meetings.minutes.setAgenda(meeting.id, toAgendaInputs(rows))
    showSaved(meeting.id, () => ({ agenda: toAgendaItems(rows) }))
    settle(rows)
  })
  return (
    <SectionCard
      {...REACHABLE}
      data-section="agenda"
      title={t('meetings.agenda.title')}
      note={t('meetings.agenda.note')}
      actions={draft && <UnsavedMark />}
      padded={false}
    >
      <AgendaEditor
        rows={draft ?? toAgendaDrafts(agenda)}
        touched={draft !== null}
        readOnly={!mayUpdate || meeting.status !== 'scheduled'}
        saving={save.isPending}
        error={<FailureLine {...save.failure} className="basis-full" />}
        onChange={edit}
        onSave={save.mutate}
      />
    </SectionCard>
  )
}

export function DecisionsSection({ agenda }: { agenda: AgendaItem[] }) {
  const t = useTranslate()
  const decided = agenda.filter(({ decision }) => decision.trim())
  return (
    <SectionCard
      data-section="decisions"
      title={t('meetings.page.decisions.title')}
      note={t('meetings.page.decisions.note')}
    >
      {decided.length === 0 ? (
        <p className="text-muted">{t('meetings.page.decisions.none')}</p>
      ) : (
        <ol className="flex flex-col gap-3">
          {decided.map(({ id, title, decision }) => (
            <li key={id}>
              <Note className="wrap-anywhere">{title}</Note>
              <Written>{decision}</Written>
            </li>
          ))}
        </ol>
      )}
    </SectionCard>
  )
}
