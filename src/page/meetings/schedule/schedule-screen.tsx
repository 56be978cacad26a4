import { useQuery } from '@tanstack/react-query'
import { isSeriesResult } from '@velto/api-client'
import { isAnswerLost } from '@velto/api-client/errors'
import { useEffect, useRef, useState } from 'react'
import { Link, useSearchParams } from 'react-router'
import { hasPassed, useHasPassed, useToday } from '../../desktop/clock'
import { describeMeetingsError } from '../../errors'
import { useTranslate } from '../../i18n'
import { Button, ButtonLink, isReadable, Notice } from '../../kit'
import { useCloudMeetings } from '../../meetings-common/cloud/connections'
import { autoLinkProvider } from '../../meetings-common/cloud/links'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { OfflineNotice } from '../../meetings-common/states'
import { UPCOMING_PATH } from '../../routes/links'
import { useMeetingsCan, useUserTimeZone } from '../../session'
import { roomsQuery } from '../rooms/queries'
import { AvailabilityPanel } from './availability-panel'
import {
  blankContent,
  type ChangeForm,
  fieldErrorsOf,
  initialForm,
  isReady,
  isSameSlot,
  type Plan,
  planOf,
  type ScheduleForm,
  wallTimeOf,
  zoneOf,
} from './form'
import { FormCard, FormCards } from './form-cards'
import { Created, CreateFailure, showAlert } from './outcome'
import { meetingsSettingsQuery } from './queries'
import { useCreate } from './use-create'

export function ScheduleScreen() {
  const t = useTranslate()
  const ownZone = useUserTimeZone()
  const canCreate = useMeetingsCan('meetings', 'create')
  const [address] = useSearchParams()
  const [form, setForm] = useState(() => initialForm(address))
  /** The form as it was opened, or last sent. */
  const [settled, setSettled] = useState<ScheduleForm | null>(form)
  const change: ChangeForm = changes =>
    setForm(held => ({ ...held, ...(typeof changes === 'function' ? changes(held) : changes) }))
  const settings = useQuery(meetingsSettingsQuery()).data
  const plan = planOf(form, settings, ownZone, useToday(zoneOf(form, settings, ownZone)))
  const autoLink = autoLinkProvider(plan.provider, plan.joinUrl, useCloudMeetings())
  const create = useCreate(autoLink, joinUrl => change({ joinUrl }))

  const failure = create.error && describeMeetingsError(create.error, t, 'meetings.schedule.failed')
  const errors = failure && fieldErrorsOf(failure, plan)
  // In the afternoon the form opens on a time that has passed. That is no mistake of somebody who hasn't begun.
  const startsInPast = t('meetings.error.startsInPast')
  const past = useHasPassed(plan.firstStart) && form !== settled && { startsAt: startsInPast }
  const columns = useRef<HTMLDivElement>(null)
  const message = failure?.message
  useEffect(() => {
    if (message) showAlert(columns.current, message)
  }, [message])

  function submit() {
    if (!isReady(plan) || !isReadable(columns.current)) return
    // What got no answer may have been made in time.
    if (!hasPassed(plan.firstStart) || isAnswerLost(create.error))
      return create.mutate(plan, { onSuccess: () => setSettled(form) })
    setSettled(null)
    setTimeout(() => showAlert(columns.current, startsInPast))
  }

  const changeAndStartOver: ChangeForm = changes => {
    change(changes)
    create.reset()
  }

  const head = { title: t('nav.meetings.schedule'), description: t('meetings.schedule.description'), showClock: false }
  const created = create.data && (
    <Created creation={create.data} zone={create.variables.zone} onReset={() => changeAndStartOver(blankContent())} />
  )
  // A result that comes late stands above the form, in which somebody may be typing.
  if (create.data?.isAwaited && isSeriesResult(create.data.answer))
    return (
      <ScreenFrame head={head} isForm>
        {created}
      </ScreenFrame>
    )

  return (
    <ScreenFrame head={head} isForm>
      <OfflineNotice />
      {!canCreate && <Notice title={t('meetings.schedule.noPermission')} />}
      {created}
      <div
        ref={columns}
        className="grid items-start gap-4 **:scroll-mt-4 **:scroll-mb-10 lg:grid-cols-[minmax(0,3fr)_minmax(0,2fr)]"
      >
        <div className="flex min-w-0 flex-col gap-4">
          <FormCards key={plan.key} plan={plan} change={change} errors={{ ...errors, ...past }} autoLink={autoLink} />
        </div>
        <div className="flex min-w-0 flex-col gap-4 lg:sticky lg:top-4 lg:max-h-[calc(100dvh-3rem)]">
          <div className="min-h-0 overflow-y-auto">
            <AvailabilityCard
              plan={plan}
              change={change}
              booked={create.isSuccess && !create.data.isEarlier && isSameSlot(plan, create.variables)}
            />
          </div>
          <div className="flex flex-col gap-4">
            {failure && (
              <CreateFailure failure={failure} atField={errors !== null} plan={plan} onRemedy={changeAndStartOver} />
            )}
            <div data-schedule-foot="actions" className="flex gap-2">
              <ButtonLink as={Link} to={UPCOMING_PATH} variant="secondary">
                {t('common.cancel')}
              </ButtonLink>
              <Button
                className="flex-1"
                disabled={!canCreate || !isReady(plan)}
                loading={create.isPending}
                onClick={submit}
              >
                {t(
                  plan.recurrence.enabled ? 'meetings.schedule.action.createSeries' : 'meetings.schedule.action.create',
                )}
              </Button>
            </div>
          </div>
        </div>
      </div>
    </ScreenFrame>
  )
}

function AvailabilityCard({ plan, change, booked }: { plan: Plan; change: ChangeForm; booked: boolean }) {
  const rooms = useQuery(roomsQuery()).data?.items
  return (
    <FormCard titleKey="meetings.availability.title" noteKey="meetings.availability.note">
      <AvailabilityPanel
        startsAt={plan.startsAt}
        durationMinutes={plan.duration}
        userIds={plan.attendees.map(({ userId }) => userId)}
        roomId={plan.roomId || null}
        roomName={rooms?.find(({ id }) => id === plan.roomId)?.name ?? null}
        zone={plan.zone}
        booked={booked}
        onPickProposal={startsAt => change({ zoneChoice: plan.zone, ...wallTimeOf(startsAt, plan.zone) })}
      />
    </FormCard>
  )
}
