import { isBusyOnly, isSeriesResult } from '@velto/api-client'
import { Link } from 'react-router'
import type { ErrorDescription } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Button, ButtonLink, Notice } from '../../kit'
import { upcomingMeetingPath } from '../../routes/links'
import { fullDateAndTime } from '../meeting/when'
import type { Plan, ScheduleForm } from './form'
import { FormCard } from './form-cards'
import { SeriesResult } from './series-result'
import type { Creation } from './use-create'

/** The create button is far below the result; whoever doesn't see the result presses it again. */
const bringIntoView = (element: HTMLElement | null) => element?.scrollIntoView()

function focusInView(element: HTMLElement | null) {
  element?.focus({ preventScroll: true })
  bringIntoView(element)
}

/** A field's error may be screens away from the create button. Where a remedy repeats it further down, that is shown. */
export function showAlert(form: HTMLElement | null, message: string): void {
  const alerts = [...(form?.querySelectorAll('[role=alert]') ?? [])]
  // The parent holds the field, or the create button, as well.
  alerts.findLast(alert => alert.textContent.includes(message))?.parentElement?.scrollIntoView({ block: 'nearest' })
}

interface CreatedProps {
  creation: Creation
  zone: string
  onReset: () => void
}

export function Created({ creation, zone, onReset }: CreatedProps) {
  const { answer, body, isEarlier, linkFailure, isAwaited } = creation
  const i18n = useI18n()
  const { t } = i18n
  const meetingId = isSeriesResult(answer) || isBusyOnly(answer) ? null : answer.id
  return (
    <div
      ref={isAwaited ? focusInView : bringIntoView}
      tabIndex={-1}
      className="flex scroll-mt-[100vh] flex-col gap-4 outline-hidden"
    >
      {isEarlier && (
        <Notice variant="warning" title={t('meetings.error.madeEarlier')}>
          <p>
            <bdi>{body.subject}</bdi> · {fullDateAndTime(body.startsAt, i18n)}
          </p>
          {meetingId && <OpenMeeting id={meetingId} className="mt-2" />}
        </Notice>
      )}
      {linkFailure && (
        <Notice variant="warning" title={t('meetings.join.autoFailed')}>
          {linkFailure}
        </Notice>
      )}
      {isSeriesResult(answer) ? (
        <FormCard titleKey="meetings.series.title">
          <SeriesResult result={answer} zone={zone} onDismiss={onReset} />
        </FormCard>
      ) : (
        !isEarlier && (
          <MeetingCreated meetingId={meetingId} isSeries={body.recurrence !== undefined} onReset={onReset} />
        )
      )}
    </div>
  )
}

interface MeetingCreatedProps {
  meetingId: string | null
  /** The meeting is one of a series whose answer was lost, and with it which days were skipped. */
  isSeries: boolean
  onReset: () => void
}

function MeetingCreated({ meetingId, isSeries, onReset }: MeetingCreatedProps) {
  const t = useTranslate()
  return (
    <Notice variant="success" title={t(isSeries ? 'meetings.series.created.title' : 'meetings.schedule.created.title')}>
      <p>{t(meetingId ? 'meetings.schedule.created.description' : 'meetings.schedule.created.privateDescription')}</p>
      {isSeries && <p>{t('meetings.series.created.unconfirmed')}</p>}
      <div className="mt-2 flex flex-wrap gap-2">
        {meetingId && <OpenMeeting id={meetingId} />}
        <Button variant="secondary" size="sm" onClick={onReset}>
          {t('meetings.schedule.created.another')}
        </Button>
      </div>
    </Notice>
  )
}

function OpenMeeting({ id, className }: { id: string; className?: string }) {
  const t = useTranslate()
  return (
    <ButtonLink as={Link} to={upcomingMeetingPath(id)} variant="secondary" size="sm" className={className}>
      {t('meetings.schedule.created.open')}
    </ButtonLink>
  )
}

const REMEDIES = {
  roomClash: {
    titleKey: 'meetings.remedy.roomClash',
    actionKey: 'meetings.remedy.clearRoom',
    apply: (): Partial<ScheduleForm> => ({ roomId: '' }),
  },
  attendeeClash: {
    titleKey: 'meetings.remedy.attendeeClash',
    actionKey: 'meetings.remedy.makeOptional',
    apply: ({ attendees }: Plan): Partial<ScheduleForm> => ({
      attendees: attendees.map(({ userId }) => ({ userId, role: 'optional' })),
    }),
  },
}

interface CreateFailureProps {
  failure: ErrorDescription
  /** The message already stands under a field. */
  atField: boolean
  plan: Plan
  onRemedy: (changes: Partial<ScheduleForm>) => void
}

export function CreateFailure({ failure, atField, plan, onRemedy }: CreateFailureProps) {
  const t = useTranslate()
  if (failure.remedy !== 'none') {
    const { titleKey, actionKey, apply } = REMEDIES[failure.remedy]
    return (
      <Notice variant="warning" title={t(titleKey)}>
        <p>{failure.message}</p>
        <Button variant="secondary" size="sm" className="mt-2" onClick={() => onRemedy(apply(plan))}>
          {t(actionKey)}
        </Button>
      </Notice>
    )
  }
  if (atField) return null
  return (
    <Notice variant={failure.isConflict ? 'warning' : 'danger'} title={t('meetings.schedule.failedTitle')}>
      {failure.message}
    </Notice>
  )
}
