import { useQuery } from '@tanstack/react-query'
import type { AgendaItem, AgendaListEntry } from '@velto/api-client'
import { ListOrdered } from 'lucide-react'
import { Link } from 'react-router'
import { usePeopleDirectory } from '../../company'
import { useI18n, useTranslate } from '../../i18n'
import { ButtonLink, Card, DataTable, EmptyState, Skeleton, StatusBadge, type TableColumn } from '../../kit'
import { LoadFailure } from '../../meetings-common/states'
import { upcomingMeetingPath } from '../../routes/links'
import { MeetingLink, Note, Written, ZoneNote } from '../parts/pieces'
import { overruns } from './overrun'
import { agendasQuery } from './queries'

export function AgendasList() {
  const t = useTranslate()
  const query = useQuery(agendasQuery())
  const entries = query.data?.items
  return (
    <>
      <LoadFailure query={query} fallbackKey="meetings.agendas.loadFailed" />
      {query.isLoading && <Skeleton variant="rect" />}
      {entries?.length === 0 && (
        <EmptyState
          icon={<ListOrdered />}
          title={t('meetings.agendas.empty.title')}
          description={t('meetings.agendas.empty.description')}
        />
      )}
      {entries && entries.length > 0 && (
        <div data-agendas-list="cards" className="flex flex-col gap-4">
          {entries.map(entry => (
            <AgendaCard key={entry.meetingId} entry={entry} />
          ))}
        </div>
      )}
    </>
  )
}

function AgendaCard({ entry }: { entry: AgendaListEntry }) {
  const { t, format } = useI18n()
  const directory = usePeopleDirectory()
  const { meetingId, subject, startsAt, totalMinutes, items } = entry
  const number = (value: number) => <span dir="ltr">{format.number(value)}</span>
  const presenter = ({ presenterUserId }: AgendaItem) =>
    presenterUserId
      ? (directory.name(presenterUserId) ?? t('meetings.agendas.presenterUnresolved'))
      : t('meetings.agendas.presenterNone')
  const columns: TableColumn<AgendaItem>[] = [
    { key: 'position', header: '#', width: '3rem', render: item => number(items.indexOf(item) + 1) },
    { key: 'item', header: t('meetings.columns.item'), primary: true, render: item => <Topic item={item} /> },
    { key: 'who', header: t('meetings.columns.owner'), width: '12rem', render: presenter },
    {
      key: 'minutes',
      header: t('meetings.agendas.minutesLabel'),
      width: '6rem',
      align: 'end',
      render: item => number(item.minutesAllotted),
    },
  ]
  return (
    <Card padded={false}>
      <div className="flex min-h-14 flex-wrap items-center gap-x-3 gap-y-1 border-b px-(--card-padding) py-2">
        <MeetingLink id={meetingId} subject={subject} className="font-semibold" />
        {startsAt && <Note>{format.date(startsAt)}</Note>}
        <Note>
          {t('meetings.agendas.totalLabel')} {number(totalMinutes)}
        </Note>
        {overruns(entry) && <StatusBadge status="warning" label={t('meetings.agendas.overrun')} />}
        <ButtonLink as={Link} to={upcomingMeetingPath(meetingId)} variant="link" className="ms-auto">
          {t('meetings.agendas.openMeeting')}
        </ButtonLink>
      </div>
      <DataTable
        caption={subject || t('meetings.detail.untitled')}
        viewKey="parlo-agendas"
        views={false}
        framed={false}
        columns={columns}
        data={items}
        getRowId={({ id }) => id}
        emptyState={null}
      />
      <div className="border-t px-(--card-padding) py-2.5">
        <ZoneNote />
      </div>
    </Card>
  )
}

function Topic({ item: { title, detail, decision } }: { item: AgendaItem }) {
  const t = useTranslate()
  return (
    <>
      <Written className="font-semibold">{title}</Written>
      {detail && <Written className="text-sm text-muted">{detail}</Written>}
      {decision ? (
        <Written label={t('meetings.agendas.decisionLabel')} className="text-sm">
          {decision}
        </Written>
      ) : (
        <p className="text-xs text-subtle">{t('meetings.agendas.decisionNone')}</p>
      )}
    </>
  )
}
