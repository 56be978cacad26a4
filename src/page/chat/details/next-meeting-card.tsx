import { useQuery } from '@tanstack/react-query'
import type { ChatChannel, NextMeeting } from '@velto/api-client'
import { Calendar } from 'lucide-react'
import { Link } from 'react-router'
import { type I18nContext, useI18n } from '../../i18n'
import { APP_ACCENT_CLASSES, FailureLine, joinClasses } from '../../kit'
import { JoinButton } from '../../meetings-common/join-button'
import { nextMeetingQuery } from '../../meetings-common/queries'
import { upcomingMeetingPath } from '../../routes/links'
import { DetailsSection } from './details-section'

export const showsNextMeeting = ({ kind, meetingId }: ChatChannel): boolean =>
  kind === 'direct' || (kind === 'meeting' && !!meetingId)

export function nextMeetingTime(
  { startsAt, endsAt, live }: NextMeeting,
  { t, format }: Pick<I18nContext, 't' | 'format'>,
): string {
  const time =
    startsAt && endsAt
      ? t('meetings.chat.nextMeeting.range', { start: format.time(startsAt), end: format.time(endsAt) })
      : ''
  if (live) return t('meetings.chat.nextMeeting.now', { time })
  const day = startsAt ? format.date(startsAt, { weekday: 'short', day: 'numeric', month: 'short' }) : ''
  return time ? t('meetings.chat.nextMeeting.when', { day, time }) : day
}

export function useNextMeetingTime(): (meeting: NextMeeting) => string {
  const i18n = useI18n()
  return meeting => nextMeetingTime(meeting, i18n)
}

/** When the people of this conversation meet next. */
export function NextMeetingCard({ channel }: { channel: ChatChannel }) {
  const { t } = useI18n()
  const timeOf = useNextMeetingTime()
  const isShown = showsNextMeeting(channel)
  const { data, isError } = useQuery({ ...nextMeetingQuery(channel.id), enabled: isShown })
  if (!isShown) return null
  const meeting = data?.meeting
  return (
    <DetailsSection icon={Calendar} title={t('meetings.chat.nextMeeting.title')}>
      {meeting ? (
        <>
          <p className="leading-(--leading-sm) font-medium">
            <Link
              to={upcomingMeetingPath(meeting.id)}
              className={joinClasses('rounded-xs hover:text-accent', APP_ACCENT_CLASSES.focus)}
            >
              {meeting.subject}
            </Link>
          </p>
          <p className={joinClasses('text-xs tabular-nums', meeting.live ? 'text-success-text' : 'text-muted')}>
            {timeOf(meeting)}
          </p>
          <div className="mt-2">
            <JoinButton
              provider={meeting.joinProvider}
              url={meeting.joinUrl}
              meetingId={meeting.id}
              compact={meeting.joinProvider === 'none'}
              isMain={meeting.live}
            />
          </div>
        </>
      ) : isError ? (
        <FailureLine>{t('meetings.chat.nextMeeting.failed')}</FailureLine>
      ) : (
        <p className="text-xs text-muted">{t(data ? 'meetings.chat.nextMeeting.none' : 'states.loading')}</p>
      )}
    </DetailsSection>
  )
}
