import { lookUp } from '@velto/core'
import { Plus } from 'lucide-react'
import { Link } from 'react-router'
import { RecordBoundary } from '../../errors'
import { useI18n } from '../../i18n'
import { APP_ACCENT_CLASSES, joinClasses } from '../../kit'
import { schedulePath, upcomingMeetingPath } from '../../routes/links'
import type { PlacedEvent } from './week'

const CALENDAR_SOURCE_KEYS = lookUp({
  meetings: 'meetings.calendar.source.meeting',
  booking: 'meetings.calendar.source.appointment',
  external: 'meetings.calendar.source.external',
})

interface DayCardProps {
  day: string
  events: PlacedEvent[]
  zone: string
  isToday: boolean
  isWeekend: boolean
  canSchedule: boolean
}

export function DayCard({ day, events, zone, isToday, isWeekend, canSchedule }: DayCardProps) {
  const { t, format } = useI18n()
  const scheduleOn = t('meetings.calendar.scheduleOn', {
    date: format.date(day, { weekday: 'long', day: 'numeric', month: 'long' }),
  })
  return (
    <li
      data-day={day}
      aria-current={isToday ? 'date' : undefined}
      className={joinClasses(
        'min-w-0 rounded-lg border p-1.5 xl:min-h-76',
        isToday && 'border-accent shadow-chip',
        isWeekend ? 'bg-surface-sunken' : 'bg-surface-raised',
      )}
    >
      <div className="flex h-(--control-height-sm) items-center justify-between ps-1.5">
        <h3 className={joinClasses('truncate', isToday && 'text-accent')}>
          {format.date(day, { weekday: 'short' })} {Number(day.slice(8))}
        </h3>
        {canSchedule && (
          <Link
            to={schedulePath({ date: day })}
            aria-label={scheduleOn}
            title={scheduleOn}
            className={joinClasses(
              'flex size-(--control-height-sm) shrink-0 items-center justify-center rounded-md text-subtle hover:bg-hover hover:text-text',
              APP_ACCENT_CLASSES.focus,
            )}
          >
            <Plus aria-hidden="true" className="size-4" />
          </Link>
        )}
      </div>
      {events.length === 0 ? (
        <p className="px-1.5 py-1 text-xs text-muted">{t('meetings.calendar.nothingBooked')}</p>
      ) : (
        <ul className="mt-1 flex flex-col gap-1.5">
          {events.map(event => (
            <RecordBoundary key={event.eventId} as="li">
              <Entry event={event} zone={zone} />
            </RecordBoundary>
          ))}
        </ul>
      )}
    </li>
  )
}

function Entry({ event, zone }: { event: PlacedEvent; zone: string }) {
  const { t, format } = useI18n()
  const { startsAt, endsAt, subject, meetingId, busy, sourceApp } = event
  const clock = (instant?: string | null) =>
    (instant && format.date(instant, { hour: '2-digit', minute: '2-digit', timeZone: zone })) || '—'
  const sourceKey = !busy && CALENDAR_SOURCE_KEYS(sourceApp)
  const ground = sourceApp === 'meetings' ? 'bg-accent-tint' : 'bg-press'
  return (
    <li
      className={joinClasses(
        'flex flex-col items-start rounded-sm px-1.75 pt-1.25 pb-1.5 text-xs wrap-anywhere',
        busy ? 'inset-ring inset-ring-line-strong' : ground,
      )}
    >
      <time dateTime={startsAt} className="text-2xs text-muted tabular-nums">
        {clock(startsAt)}–{clock(endsAt)}
      </time>
      {busy || !subject ? (
        <i>{t('meetings.detail.busyTitle')}</i>
      ) : meetingId ? (
        <Link
          to={upcomingMeetingPath(meetingId)}
          className={joinClasses('rounded-xs font-semibold text-text hover:text-accent', APP_ACCENT_CLASSES.focus)}
        >
          <bdi>{subject}</bdi>
        </Link>
      ) : (
        <span className="font-semibold">
          <bdi>{subject}</bdi>
        </span>
      )}
      {sourceKey && <span className="text-2xs text-muted">{t(sourceKey)}</span>}
    </li>
  )
}
