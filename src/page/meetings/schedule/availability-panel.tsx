import { useQuery } from '@tanstack/react-query'
import type { AvailabilityAnswer } from '@velto/api-client'
import { lookUp } from '@velto/core'
import { Search } from 'lucide-react'
import { RecordBoundary } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Button, FailureLine, Notice, Skeleton, type Status, StatusBadge } from '../../kit'
import { RetryButton } from '../../meetings-common/states'
import { availabilityReasonLabelKey } from '../../meetings-common/vocabulary'
import { availabilityQuery, proposedTimesQuery, type Question } from './queries'

const AVAILABILITY_TONES = lookUp<Status>({ free: 'success', busy: 'danger', no_calendar: 'neutral' })

const CLOCK = { hour: '2-digit', minute: '2-digit' } as const
const DAY_AND_CLOCK = { weekday: 'short', day: 'numeric', month: 'short', ...CLOCK } as const

interface AvailabilityPanelProps {
  startsAt: string | null
  durationMinutes: number
  userIds: string[]
  roomId: string | null
  roomName: string | null
  /** Every time is shown in it. */
  zone: string
  /** A meeting has just been created for exactly this question, so it is no clash that everybody is busy. */
  booked: boolean
  proposeDays?: number
  onPickProposal: (startsAt: string) => void
}

export function AvailabilityPanel(props: AvailabilityPanelProps) {
  const { startsAt, durationMinutes, roomId, roomName, zone, booked, proposeDays = 5, onPickProposal } = props
  const t = useTranslate()
  const userIds = [...new Set(props.userIds)].filter(Boolean).join(',')
  if (!startsAt || (!userIds && !roomId)) {
    return <p className="text-sm text-muted">{t('meetings.availability.pickPeopleFirst')}</p>
  }
  const question = { startsAt, durationMinutes, userIds, roomId }
  return (
    <div className="flex flex-col gap-3">
      <RecordBoundary key={JSON.stringify(question)}>
        <WhoIsFree question={question} roomName={roomName} zone={zone} booked={booked} />
      </RecordBoundary>
      <Proposals question={question} days={proposeDays} zone={zone} onPick={onPickProposal} />
    </div>
  )
}

type AnswerProps = Pick<AvailabilityPanelProps, 'roomName' | 'zone' | 'booked'>

function WhoIsFree({ question, ...shown }: AnswerProps & { question: Question }) {
  const t = useTranslate()
  const query = useQuery(availabilityQuery(question))
  const { data, isPending, isError } = query
  return (
    <>
      {isPending && (
        <div className="flex flex-col gap-2">
          <Skeleton />
          <Skeleton />
        </div>
      )}
      {isError && (
        <Notice variant="warning" title={t('meetings.availability.failed.title')}>
          <p>{t('meetings.availability.failed.description')}</p>
          <RetryButton query={query} />
        </Notice>
      )}
      {data && <Answer answer={data} {...shown} />}
    </>
  )
}

function Answer({ answer, roomName, zone, booked }: AnswerProps & { answer: AvailabilityAnswer }) {
  const { t, format } = useI18n()
  const { attendees, rooms } = answer
  const anybodyIs = (wanted: string) => attendees.some(({ reason }) => reason === wanted)
  return (
    <>
      <p className="text-lg font-semibold tracking-(--tracking-tight) tabular-nums">
        {t('meetings.availability.window', {
          from: format.date(answer.startsAt, { ...DAY_AND_CLOCK, timeZone: zone }),
          to: format.date(answer.endsAt, { ...CLOCK, timeZone: zone }),
        })}
      </p>
      <ul data-availability="list" className="-my-1 divide-y">
        {attendees.map(({ userId, resourceId, name, reason }) => (
          <Line
            key={`${userId}/${resourceId}`}
            name={name}
            status={AVAILABILITY_TONES(reason) ?? 'neutral'}
            label={t(availabilityReasonLabelKey(AVAILABILITY_TONES(reason) ? reason : 'no_calendar'))}
          />
        ))}
        {rooms.map(({ roomId, free }) => (
          <Line
            key={roomId}
            name={roomName}
            status={free ? 'success' : 'danger'}
            label={t(free ? 'meetings.availability.roomFree' : 'meetings.availability.roomBusy')}
          />
        ))}
      </ul>
      {anybodyIs('no_calendar') && <p className="text-xs text-muted">{t('meetings.availability.noCalendarNote')}</p>}
      {booked && <p className="text-sm text-muted">{t('meetings.availability.booked')}</p>}
      {!booked && (anybodyIs('busy') || rooms.some(({ free }) => !free)) && (
        <Notice variant="warning" title={t('meetings.availability.clash.title')}>
          {t('meetings.availability.clash.description')}
        </Notice>
      )}
    </>
  )
}

const Line = ({ name, status, label }: { name: string | null; status: Status; label: string }) => (
  <li className="flex h-9 items-center justify-between gap-3">
    <bdi className="min-w-0 truncate">{name || '—'}</bdi>
    <StatusBadge status={status} label={label} />
  </li>
)

interface ProposalsProps {
  question: Question
  days: number
  zone: string
  onPick: (startsAt: string) => void
}

function Proposals({ question, days, zone, onPick }: ProposalsProps) {
  const { t, format } = useI18n()
  const { data, isFetching, isError, refetch } = useQuery(proposedTimesQuery(question, days))
  const slots = isError ? undefined : data?.slots
  return (
    <div className="flex flex-col gap-2">
      <div className="flex flex-wrap items-center gap-2">
        <Button
          variant="secondary"
          size="sm"
          leadingIcon={<Search aria-hidden="true" />}
          loading={isFetching}
          onClick={() => void refetch()}
        >
          {t('meetings.availability.findATime')}
        </Button>
        <p className="text-xs text-muted">{t('meetings.availability.findATimeNote', { days })}</p>
      </div>
      {isError && <FailureLine>{t('meetings.availability.proposalsFailed')}</FailureLine>}
      {slots && (
        <output className="mt-1 text-xs text-muted">
          {t(slots.length > 0 ? 'meetings.availability.proposalsNote' : 'meetings.availability.noProposals')}
        </output>
      )}
      {slots && slots.length > 0 && (
        <div data-availability="proposals" className="flex flex-wrap gap-1.5">
          {slots.map(({ startsAt }) => (
            <Button
              key={startsAt}
              variant="secondary"
              size="sm"
              className="rounded-full! tabular-nums"
              onClick={() => onPick(startsAt)}
            >
              {format.date(startsAt, { ...DAY_AND_CLOCK, timeZone: zone })}
            </Button>
          ))}
        </div>
      )}
    </div>
  )
}
