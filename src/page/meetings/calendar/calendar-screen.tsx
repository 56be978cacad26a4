import { useQuery } from '@tanstack/react-query'
import { ArrowRight, ChevronLeft, ChevronRight, UsersRound } from 'lucide-react'
import { startTransition, useOptimistic } from 'react'
import { Link, useSearchParams } from 'react-router'
import { useCountryPack } from '../../company'
import { addDays, weekdayOf } from '../../dates'
import { useToday } from '../../desktop/clock'
import { useI18n, useTranslate } from '../../i18n'
import { Button, ButtonLink, Card, DataTable, IconButton, SectionCard, Skeleton } from '../../kit'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { LoadFailure, OfflineNotice } from '../../meetings-common/states'
import { schedulePath } from '../../routes/links'
import { useCompanyTimeZone, useMeetingsCan, useUserTimeZone } from '../../session'
import { ScheduleLink } from '../parts/schedule-link'
import { roomsQuery } from '../rooms/queries'
import { useRoomColumns } from '../rooms/room-columns'
import { DayCard } from './day-card'
import { calendarQuery } from './queries'
import { addressOfWeek, eventsOn, weekAround, weekFromAddress } from './week'

export function CalendarScreen() {
  const { t, format } = useI18n()
  const zone = useUserTimeZone()
  const { weekStartsOn, weekendDays } = useCountryPack().calendar
  const canSchedule = useMeetingsCan('meetings', 'create')
  const canSeeRooms = useMeetingsCan('rooms', 'read')
  const today = useToday(zone)
  // The form opens on the company's clock, by which a day may be over sooner.
  const companyToday = useToday(useCompanyTimeZone() || zone)
  const [visited, visit] = useSearchParams()
  // The router shows a new address a moment later; by then a second click has counted from the week before.
  const [address, showAddress] = useOptimistic(visited)
  const named = weekFromAddress(address.get('week'))
  const { firstDay, days, from, to } = weekAround(named ?? today, weekStartsOn, zone)
  const week = useQuery(calendarQuery(from, to))
  const goTo = (day: string) =>
    startTransition(() => {
      const next = addressOfWeek(address, day, today, weekStartsOn)
      showAddress(next)
      visit(next)
    })

  const head = { title: t('nav.meetings.calendar'), description: t('meetings.calendar.description'), showClock: false }
  return (
    <ScreenFrame head={{ ...head, actions: <ScheduleLink /> }}>
      <OfflineNotice />
      <SectionCard
        level={2}
        title={t('meetings.calendar.weekOf', { date: format.date(firstDay, { day: 'numeric', month: 'long' }) })}
        note={t('meetings.inZone', { zone })}
        actions={<WeekButtons firstDay={firstDay} today={today} goTo={goTo} />}
        padded={false}
      >
        <div className="flex flex-col gap-3 p-3">
          <LoadFailure query={week} fallbackKey="meetings.calendar.loadFailed" />
          {week.isPending && <Skeleton variant="rect" className="min-h-76" />}
          {week.data && (
            <ol data-calendar="week" className="grid gap-2 sm:grid-cols-2 xl:grid-cols-7">
              {days.map(day => (
                <DayCard
                  key={day}
                  day={day}
                  events={eventsOn(day, week.data.events, zone)}
                  zone={zone}
                  isToday={day === today}
                  isWeekend={weekendDays.some(off => off === weekdayOf(day))}
                  canSchedule={canSchedule && day >= today && day >= companyToday}
                />
              ))}
            </ol>
          )}
        </div>
      </SectionCard>
      {canSchedule && <AvailabilityPointer />}
      {canSeeRooms && <RoomsCard date={firstDay > today ? firstDay : undefined} />}
    </ScreenFrame>
  )
}

function WeekButtons({ firstDay, today, goTo }: { firstDay: string; today: string; goTo: (day: string) => void }) {
  const t = useTranslate()
  return (
    <>
      <IconButton
        size="sm"
        label={t('meetings.calendar.previousWeek')}
        icon={<ChevronLeft className="rtl:-scale-x-100" />}
        onClick={() => goTo(addDays(firstDay, -7))}
      />
      <Button variant="secondary" size="sm" onClick={() => goTo(today)}>
        {t('meetings.calendar.thisWeek')}
      </Button>
      <IconButton
        size="sm"
        label={t('meetings.calendar.nextWeek')}
        icon={<ChevronRight className="rtl:-scale-x-100" />}
        onClick={() => goTo(addDays(firstDay, 7))}
      />
    </>
  )
}

function AvailabilityPointer() {
  const t = useTranslate()
  return (
    <Card data-card="" data-calendar="availability" padded={false} className="flex items-center gap-3 px-4 py-3">
      <UsersRound aria-hidden="true" className="size-5 shrink-0 stroke-[1.75] text-muted" />
      <div className="min-w-0 flex-1">
        <h2 className="text-base">{t('meetings.calendar.availability.title')}</h2>
        <p className="text-xs text-muted">{t('meetings.calendar.availability.description')}</p>
      </div>
      <ButtonLink
        as={Link}
        to={schedulePath()}
        variant="secondary"
        size="sm"
        trailingIcon={<ArrowRight aria-hidden="true" className="rtl:-scale-x-100" />}
      >
        {t('meetings.calendar.availability.action')}
      </ButtonLink>
    </Card>
  )
}

function RoomsCard({ date }: { date: string | undefined }) {
  const t = useTranslate()
  const { data, isPending } = useQuery(roomsQuery())
  const columns = useRoomColumns({ date })
  const title = t('meetings.calendar.rooms.title')
  return (
    <SectionCard level={2} title={title} note={t('meetings.rooms.sharedNote')} padded={isPending}>
      {isPending && <Skeleton variant="rect" />}
      {data?.items.length === 0 && <p className="p-(--card-padding) text-muted">{t('meetings.rooms.empty.title')}</p>}
      {data && data.items.length > 0 && (
        <DataTable
          caption={title}
          viewKey="parlo-calendar-rooms"
          views={false}
          framed={false}
          columns={columns}
          data={data.items}
          getRowId={room => room.id}
          emptyState={null}
        />
      )}
    </SectionCard>
  )
}
