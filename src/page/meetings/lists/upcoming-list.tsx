import { useQuery } from '@tanstack/react-query'
import { isBusyOnly, type UpcomingMeeting } from '@velto/api-client'
import { CalendarDays } from 'lucide-react'
import type { ReactNode } from 'react'
import { useNow } from '../../desktop/clock'
import { useI18n, useTranslate } from '../../i18n'
import { Button, DataTable, EmptyState, Pagination, Skeleton, type TableColumn } from '../../kit'
import { JoinButton } from '../../meetings-common/join-button'
import { isLive, LIVE_BANNER_LEAD_MS } from '../../meetings-common/live-meeting'
import { LoadFailure } from '../../meetings-common/states'
import { BusyTitle, EntryBadges, FIVE_COLUMNS, MeetingLink, NO_VALUE, Note, ZoneNote } from '../parts/pieces'
import { RsvpButtons } from '../parts/rsvp-buttons'
import { upcomingQuery } from './queries'
import type { ListFilters } from './use-list-filters'

const SHORT_DAY = { weekday: 'short', day: 'numeric', month: 'short' } as const

interface UpcomingListProps {
  filters: ListFilters
  days: number
}

export function UpcomingList({ filters, days }: UpcomingListProps) {
  const t = useTranslate()
  const query = useQuery(upcomingQuery(days, filters.page, filters.search))
  const { data } = query
  return (
    <>
      <LoadFailure query={query} fallbackKey="meetings.upcoming.loadFailed" />
      {query.isLoading && (
        <>
          <Skeleton variant="rect" />
          <Skeleton variant="rect" />
        </>
      )}
      {data?.items.length === 0 && <NothingAhead filters={filters} days={days} />}
      {data && data.items.length > 0 && (
        <>
          <UpcomingTable entries={data.items} />
          <ZoneNote />
        </>
      )}
      <Pagination
        key={`${days} ${filters.search}`}
        page={data?.page ?? filters.page}
        pageCount={data && (data.totalPages ?? 1)}
        onPageChange={filters.setPage}
        navLabel={t('meetings.upcoming.pagination')}
        previousLabel={t('common.previous')}
        nextLabel={t('common.next')}
        summary={(page, count) => t('common.pageSummary', { page, count })}
      />
    </>
  )
}

function NothingAhead({ filters: { search, setSearchInput }, days }: UpcomingListProps) {
  const t = useTranslate()
  if (!search) {
    return (
      <EmptyState
        icon={<CalendarDays />}
        title={t('meetings.upcoming.empty.title')}
        description={t('meetings.upcoming.empty.description', { days })}
      />
    )
  }
  return (
    <EmptyState
      className="wrap-anywhere"
      icon={<CalendarDays />}
      title={t('states.noResultsFor', { term: search })}
      description={t('states.noResultsDescription')}
      action={
        <Button variant="secondary" onClick={() => setSearchInput('')}>
          {t('common.clearFilters')}
        </Button>
      }
    />
  )
}

const unlessBusy = (render: (entry: UpcomingMeeting) => ReactNode) => (entry: UpcomingMeeting) =>
  isBusyOnly(entry) ? null : render(entry)

function UpcomingTable({ entries }: { entries: UpcomingMeeting[] }) {
  const t = useTranslate()
  const now = useNow()
  const columns: TableColumn<UpcomingMeeting>[] = [
    {
      key: 'meeting',
      header: t('meetings.columns.meeting'),
      primary: true,
      render: entry => <Subject entry={entry} />,
    },
    { key: 'when', header: t('meetings.columns.when'), render: entry => <When entry={entry} /> },
    { key: 'status', header: t('meetings.columns.status'), render: unlessBusy(entry => <EntryBadges entry={entry} />) },
    {
      key: 'reply',
      header: t('meetings.columns.reply'),
      render: unlessBusy(
        ({ id, status, myResponse }) =>
          status === 'scheduled' && <RsvpButtons meetingId={id} current={myResponse} isListed />,
      ),
    },
    {
      key: 'actions',
      header: t('meetings.columns.join'),
      render: unlessBusy(entry => (
        <JoinButton
          provider={entry.joinProvider}
          url={entry.joinUrl}
          meetingId={entry.id}
          isMain={isLive(entry, now, LIVE_BANNER_LEAD_MS)}
          compact
        />
      )),
    },
  ]
  return (
    <div data-meetings-list="table" className={FIVE_COLUMNS}>
      <DataTable
        caption={t('meetings.upcoming.listTitle')}
        viewKey="parlo-meetings"
        columns={columns}
        data={entries}
        getRowId={({ eventId }) => eventId}
        emptyState={null}
      />
    </div>
  )
}

function Subject({ entry }: { entry: UpcomingMeeting }) {
  const t = useTranslate()
  const busy = isBusyOnly(entry)
  const noteKey = busy ? 'meetings.upcoming.redactedNote' : entry.seriesId && 'meetings.detail.partOfSeries'
  return (
    <div className="min-w-24">
      {busy ? <BusyTitle /> : <MeetingLink id={entry.id} subject={entry.subject} />}
      {noteKey && <Note className="font-normal">{t(noteKey)}</Note>}
    </div>
  )
}

function When({ entry: { startsAt, endsAt } }: { entry: UpcomingMeeting }) {
  const { format } = useI18n()
  return (
    <div className="whitespace-nowrap tabular-nums">
      {startsAt ? format.date(startsAt, SHORT_DAY) : NO_VALUE}
      <Note>
        {startsAt && format.time(startsAt)}
        {endsAt && ` – ${format.time(endsAt)}`}
      </Note>
    </div>
  )
}
