import { useQuery } from '@tanstack/react-query'
import type { ListedActionItem } from '@velto/api-client'
import { ListChecks } from 'lucide-react'
import { usePeopleDirectory } from '../../company'
import { useToday } from '../../desktop/clock'
import { useI18n, useTranslate } from '../../i18n'
import { DataTable, EmptyState, Skeleton, StatusBadge, type TableColumn } from '../../kit'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { LoadFailure, OfflineNotice } from '../../meetings-common/states'
import { useUserTimeZone } from '../../session'
import { FIVE_COLUMNS, MeetingLink, NO_VALUE, Note } from '../parts/pieces'
import { ActionItemTask, ActionItemTitle } from './action-item'
import { dueBadge } from './due'
import { actionItemsQuery } from './queries'

export function ActionItemsScreen() {
  const t = useTranslate()
  const query = useQuery(actionItemsQuery())
  const items = query.data?.items
  return (
    <ScreenFrame
      head={{
        title: t('meetings.page.myActionItems'),
        description: t('meetings.actions.description'),
        showClock: false,
      }}
    >
      <OfflineNotice />
      <LoadFailure query={query} fallbackKey="meetings.actions.loadFailed" />
      {query.isLoading && <Skeleton variant="rect" />}
      {items?.length === 0 && (
        <EmptyState
          icon={<ListChecks />}
          title={t('meetings.actions.empty.title')}
          description={t('meetings.actions.empty.description')}
        />
      )}
      {items && items.length > 0 && <ActionItemsTable items={items} />}
    </ScreenFrame>
  )
}

function ActionItemsTable({ items }: { items: ListedActionItem[] }) {
  const { t, format } = useI18n()
  const directory = usePeopleDirectory()
  const today = useToday(useUserTimeZone())
  function due(item: ListedActionItem) {
    const { status, labelKey } = dueBadge(item, today)
    return <StatusBadge status={status} label={t(labelKey, { date: format.date(item.dueOn ?? '') })} />
  }
  const columns: TableColumn<ListedActionItem>[] = [
    {
      key: 'action',
      header: t('meetings.columns.action'),
      primary: true,
      render: item => <ActionItemTitle item={item} className="font-semibold" />,
    },
    {
      key: 'owner',
      header: t('meetings.columns.owner'),
      render: item => directory.name(item.assigneeUserId ?? '') ?? NO_VALUE,
    },
    { key: 'due', header: t('meetings.columns.due'), render: due },
    {
      key: 'meeting',
      header: t('meetings.columns.meeting'),
      render: item => (
        <MeetingLink
          id={item.meetingId}
          subject={item.meetingSubject}
          className="block w-fit max-w-32 truncate @4xl:max-w-56"
        />
      ),
    },
    { key: 'actions', header: t('meetings.columns.task'), render: item => <ActionItemTask item={item} /> },
  ]
  return (
    <>
      <div data-actions-list="table" className={FIVE_COLUMNS}>
        <DataTable
          caption={t('meetings.actions.listTitle')}
          viewKey="parlo-action-items"
          columns={columns}
          data={items}
          getRowId={({ id }) => id}
          emptyState={null}
        />
      </div>
      <Note>
        {t('meetings.actions.dueNote')} {t('meetings.actions.noTaskBridge')}
      </Note>
    </>
  )
}
