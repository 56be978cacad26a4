import type { AgendaItem, MeetingDetail } from '@velto/api-client'
import { getClient } from '../../api'
import { useTranslate } from '../../i18n'
import { FailureLine, SectionCard } from '../../kit'
import { useMeetingsCan } from '../../session'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { Note, UnsavedMark, Written } from '../parts/pieces'
import { writtenPart } from '../parts/written'
import { AgendaEditor } from './agenda-editor'
import { type AgendaDraft, isSameAgenda, tidyRows, toAgendaDrafts, toAgendaInputs } from './agenda-rows'
import { REACHABLE } from './page-parts'

const useAgenda = writtenPart<{ rows: AgendaDraft[] }>({
  storedIn: ({ agenda }) => ({ rows: toAgendaDrafts(agenda) }),
  isSame: isSameAgenda,
  async save({ rows }, { meeting }) {
    const items = toAgendaInputs(rows)
    await getClient().meetings.minutes.setAgenda(meeting.id, items)
    return { agenda: items.map((item, at) => Object.assign({ id: String(at) }, item)) }
  },
})

export function AgendaSection({ detail }: { detail: MeetingDetail }) {
  const t = useTranslate()
  const mayUpdate = useMeetingsCan('agendas', 'update')
  const isOver = detail.meeting.status !== 'scheduled'
  const readOnly = !mayUpdate || isOver
  const written = useAgenda(detail)
  const save = useWrite('meetings.agenda.saveFailed', written.save, written.isStored)
  function discard() {
    written.discard()
    save.reset()
  }
  return (
    <SectionCard
      {...REACHABLE}
      data-section="agenda"
      title={t('meetings.agenda.title')}
      note={t('meetings.agenda.note')}
      actions={written.isEdited && <UnsavedMark saving={written.isSaving} onDiscard={discard} />}
      padded={false}
    >
      <AgendaEditor
        // A topic that was added and never filled in can't be removed any more.
        rows={readOnly ? tidyRows(written.record.rows) : written.record.rows}
        touched={written.isEdited}
        readOnly={readOnly}
        saving={written.isSaving}
        error={
          readOnly && written.isEdited ? (
            <FailureLine>{t(isOver ? 'meetings.error.notScheduled' : 'errors.forbidden')}</FailureLine>
          ) : (
            <WriteFailure {...save.failure} error={save.error ?? written.refusal} className="basis-full" />
          )
        }
        onChange={rows => written.edit({ rows })}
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
