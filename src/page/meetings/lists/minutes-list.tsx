import { useQuery } from '@tanstack/react-query'
import type { MinutesListEntry } from '@velto/api-client'
import { ScrollText } from 'lucide-react'
import { useI18n, useTranslate } from '../../i18n'
import { DataTable, EmptyState, Skeleton, type TableColumn } from '../../kit'
import { LoadFailure } from '../../meetings-common/states'
import { MeetingLink, NO_VALUE, Note, Written, ZoneNote } from '../parts/pieces'
import { minutesListQuery } from './queries'

export function MinutesList() {
  const t = useTranslate()
  const query = useQuery(minutesListQuery())
  const entries = query.data?.items
  const columns: TableColumn<MinutesListEntry>[] = [
    { key: 'meeting', header: t('meetings.columns.meeting'), primary: true, render: subjectAndExcerpt },
    { key: 'when', header: t('meetings.columns.when'), render: entry => <Dates entry={entry} /> },
  ]
  return (
    <>
      <LoadFailure query={query} fallbackKey="meetings.minutes.loadFailed" />
      {query.isLoading && <Skeleton variant="rect" />}
      {entries?.length === 0 && (
        <EmptyState
          icon={<ScrollText />}
          title={t('meetings.minutes.empty.title')}
          description={t('meetings.minutes.empty.description')}
        />
      )}
      {entries && entries.length > 0 && (
        <>
          <div data-minutes-list="table">
            <DataTable
              caption={t('meetings.minutes.listTitle')}
              viewKey="parlo-minutes"
              columns={columns}
              data={entries}
              getRowId={({ id }) => id}
              emptyState={null}
            />
          </div>
          <ZoneNote />
        </>
      )}
    </>
  )
}

const subjectAndExcerpt = ({ meetingId, subject, excerpt }: MinutesListEntry) => (
  <div>
    <MeetingLink id={meetingId} subject={subject} />
    {excerpt && <Written className="line-clamp-2 text-xs font-normal text-muted">{excerpt}</Written>}
  </div>
)

function Dates({ entry: { startsAt, publishedAt } }: { entry: MinutesListEntry }) {
  const { t, format } = useI18n()
  return (
    <div className="whitespace-nowrap tabular-nums">
      {startsAt ? format.date(startsAt) : NO_VALUE}
      {publishedAt && <Note>{t('meetings.minutes.publishedOn', { date: format.date(publishedAt) })}</Note>}
    </div>
  )
}
