import { useQuery } from '@tanstack/react-query'
import { Radio } from 'lucide-react'
import { Link } from 'react-router'
import { useNow } from '../desktop/clock'
import { useIsLooking } from '../desktop/visibility'
import { useI18n } from '../i18n'
import { joinClasses } from '../kit'
import { upcomingMeetingPath } from '../routes/links'
import { useMeetingsCan } from '../session'
import { JoinButton } from './join-button'
import { pickLiveMeeting } from './live-meeting'
import { liveBannerQuery } from './queries'

const TONE = {
  card: { strip: 'rounded-lg border border-accent-line py-2', accent: 'text-accent', times: 'text-muted' },
  filled: {
    strip: 'bg-emphasis py-1.5 text-on-emphasis [&>span]:text-current',
    accent: 'outline-current',
    times: '',
  },
}

/** The person's meeting that is on now or about to start. It rests while the window is hidden. */
export function LiveMeetingBanner({ tone = 'card' }: { tone?: keyof typeof TONE }) {
  const { t, format } = useI18n()
  const mayRead = useMeetingsCan('meetings', 'read')
  const enabled = useIsLooking() && mayRead
  const now = useNow()
  const { data } = useQuery({ ...liveBannerQuery(), enabled })
  const meeting = mayRead && data ? pickLiveMeeting(data.items, now) : null
  if (!meeting?.startsAt || !meeting.endsAt) return null
  const { id, startsAt, endsAt } = meeting
  const subject = meeting.subject || t('meetings.detail.untitled')
  const { strip, accent, times } = TONE[tone]
  return (
    <section
      aria-label={t('meetings.live.label')}
      className={joinClasses('flex shrink-0 flex-wrap items-center justify-end gap-x-3.5 gap-y-1 ps-4 pe-3', strip)}
    >
      <Radio aria-hidden="true" className={joinClasses('size-5 shrink-0 stroke-[1.75]', accent)} />
      <div className="min-w-0 grow basis-36">
        <p className="truncate font-semibold">
          {t(Date.parse(startsAt) <= now ? 'meetings.live.onNow' : 'meetings.live.startsSoon', { subject })}
        </p>
        <p className={joinClasses('truncate text-xs tabular-nums', times)}>
          {format.time(startsAt)} – {format.time(endsAt)}
        </p>
      </div>
      <Link
        to={upcomingMeetingPath(id)}
        className={joinClasses('rounded-xs text-sm font-medium hover:underline', accent)}
      >
        {t('meetings.live.open')}
      </Link>
      <JoinButton provider={meeting.joinProvider} url={meeting.joinUrl} meetingId={id} compact />
    </section>
  )
}
