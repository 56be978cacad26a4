import { useQuery } from '@tanstack/react-query'
import { isBusyOnly, type UpcomingMeeting } from '@velto/api-client'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { LatestNotesSlot } from '../../ai-notes/mounts'
import { useChatDrawer } from '../../chat/workspace'
import { dateInZone } from '../../dates'
import { useToday } from '../../desktop/clock'
import { useI18n, useTranslate } from '../../i18n'
import { Badge, ButtonLink, SectionCard, Skeleton } from '../../kit'
import { LoadFailure } from '../../meetings-common/states'
import { useChannelList } from '../../messaging/store/channel-list'
import { actionItemsPath } from '../../routes/links'
import { useUserTimeZone } from '../../session'
import { ActionItemTitle } from '../actions/action-item'
import { actionItemsQuery } from '../actions/queries'
import { BusyTitle, EntryBadges, MeetingLink, NO_VALUE, Rows, useZoneNote } from '../parts/pieces'
import { RsvpButtons } from '../parts/rsvp-buttons'
import { comingWeekQuery } from './queries'
import { DASHBOARD_LIST_LIMIT } from './summary'

const WEEKDAY_AND_TIME = { weekday: 'short', hour: '2-digit', minute: '2-digit' } as const

interface ShortListProps<T> {
  /** Absent while loading and after a failure. */
  items: readonly T[] | undefined
  isLoading?: boolean
  none: string
  children: (item: T) => ReactNode
}

function ShortList<T>({ items, isLoading, none, children }: ShortListProps<T>) {
  if (!items) return isLoading && <Skeleton />
  if (items.length === 0) return <p className="text-muted">{none}</p>
  return <Rows>{items.slice(0, DASHBOARD_LIST_LIMIT).map(children)}</Rows>
}

const Subject = ({ entry }: { entry: UpcomingMeeting }) => (
  <span className="min-w-0 flex-[1_1_8rem]">
    {isBusyOnly(entry) ? <BusyTitle /> : <MeetingLink id={entry.id} subject={entry.subject} />}
  </span>
)

export function TodayCard() {
  const { t, format } = useI18n()
  const zone = useUserTimeZone()
  const { data, isLoading } = useQuery(comingWeekQuery())
  const today = useToday(zone)
  const entries = data?.items.filter(({ startsAt }) => startsAt && dateInZone(startsAt, zone) === today)
  return (
    <SectionCard data-home-card="today" level={2} title={t('meetings.home.today.title')} note={useZoneNote()}>
      <ShortList items={entries} isLoading={isLoading} none={t('meetings.home.today.none')}>
        {entry => (
          <li key={entry.eventId}>
            <span className="min-w-19 shrink-0 text-muted tabular-nums">{format.time(entry.startsAt ?? '')}</span>
            <Subject entry={entry} />
          </li>
        )}
      </ShortList>
    </SectionCard>
  )
}

export function ChatsCard() {
  const { t, format } = useI18n()
  const { openChat } = useChatDrawer()
  // The rail's list, which is polled while the chat's own stream rests.
  const channels = useChannelList(true)
  return (
    <SectionCard
      data-home-card="chats"
      level={2}
      title={t('meetings.home.chats.title')}
      note={t('meetings.chat.deliveryNote')}
    >
      <ShortList items={channels?.filter(({ unread }) => unread > 0)} none={t('meetings.home.chats.none')}>
        {({ id, name, unread }) => (
          <li key={id} className="justify-between">
            <button
              type="button"
              className="truncate rounded-xs font-medium hover:text-accent"
              onClick={() => openChat(id)}
            >
              <bdi>{name || t('meetings.home.chats.direct')}</bdi>
            </button>
            <Badge variant="accent">{format.number(unread)}</Badge>
          </li>
        )}
      </ShortList>
    </SectionCard>
  )
}

export function ActionsCard() {
  const t = useTranslate()
  const { data, isLoading } = useQuery(actionItemsQuery())
  return (
    <SectionCard
      data-home-card="actions"
      level={2}
      title={t('meetings.page.myActionItems')}
      note={t('meetings.actions.dueNote')}
    >
      <ShortList
        items={data?.items.filter(({ done }) => !done)}
        isLoading={isLoading}
        none={t('meetings.home.actions.none')}
      >
        {item => (
          <li key={item.id}>
            <ActionItemTitle item={item} className="flex-1" />
            <MeetingLink
              id={item.meetingId}
              subject={item.meetingSubject}
              className="max-w-2/5 truncate text-xs text-accent hover:underline"
            />
          </li>
        )}
      </ShortList>
      <ButtonLink as={Link} to={actionItemsPath()} variant="link" className="mt-3">
        {t('meetings.home.actions.seeAll')}
      </ButtonLink>
    </SectionCard>
  )
}

export function NotesCard() {
  const t = useTranslate()
  return (
    <SectionCard data-home-card="notes" level={2} title={t('meetings.home.notes.title')}>
      <LatestNotesSlot limit={DASHBOARD_LIST_LIMIT} />
    </SectionCard>
  )
}

export function ComingWeekCard() {
  const t = useTranslate()
  const query = useQuery(comingWeekQuery())
  const entries = query.data?.items
  return (
    <SectionCard level={2} title={t('meetings.dashboard.soon.title')} note={useZoneNote()}>
      <LoadFailure query={query} fallbackKey="meetings.upcoming.loadFailed" canRetry={false} />
      {query.isLoading && <Skeleton variant="rect" />}
      {entries?.length === 0 && <p className="text-muted">{t('meetings.dashboard.soon.none')}</p>}
      {entries && entries.length > 0 && (
        <Rows>
          {entries.map(entry => (
            <WeekRow key={entry.eventId} entry={entry} />
          ))}
        </Rows>
      )}
    </SectionCard>
  )
}

function WeekRow({ entry }: { entry: UpcomingMeeting }) {
  const { format } = useI18n()
  const { id, startsAt, status, myResponse } = entry
  const isShown = !isBusyOnly(entry)
  return (
    <li className="flex-wrap">
      <span className="min-w-28 text-muted tabular-nums">
        {startsAt ? format.date(startsAt, WEEKDAY_AND_TIME) : NO_VALUE}
      </span>
      <Subject entry={entry} />
      {isShown && <EntryBadges entry={entry} />}
      {isShown && status === 'scheduled' && myResponse === 'needs_action' && (
        <RsvpButtons meetingId={id} current={myResponse} />
      )}
    </li>
  )
}
