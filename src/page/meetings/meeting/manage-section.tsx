import type { Meeting } from '@velto/api-client'
import { CalendarX } from 'lucide-react'
import { type FormEvent, use, useRef, useState } from 'react'
import { getClient } from '../../api'
import { dateInZone, parseClock, typedTimeToUtc } from '../../dates'
import { describeMeetingsError } from '../../errors'
import { useI18n, useTranslate } from '../../i18n'
import { Button, DateInput, Field, Input, isReadable, Notice, SectionCard, TimeInput, ToastContext } from '../../kit'
import { useUserTimeZone } from '../../session'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { CHANGED_NOW, readInTime } from '../../writes/written'
import { readAgain, showSaved } from '../parts/cache'
import { Note } from '../parts/pieces'
import { REACHABLE } from './page-parts'
import { fullDateAndTime, isSameInstant, movedTo, startClock } from './when'

const REMEDY_TITLE_KEYS = {
  roomClash: 'meetings.remedy.roomClash',
  attendeeClash: 'meetings.remedy.attendeeClash',
  none: 'meetings.detail.rescheduleFailedTitle',
}

interface ManageSectionProps {
  meeting: Meeting
  isCancelling: boolean
  onCancelling: (isCancelling: boolean) => void
}

export function ManageSection({ meeting, isCancelling, onCancelling }: ManageSectionProps) {
  const t = useTranslate()
  return (
    <SectionCard
      {...REACHABLE}
      data-meeting-part="manage"
      title={t('meetings.detail.manage')}
      note={t('meetings.detail.manageNote')}
    >
      <div className="flex flex-col gap-3.5">
        <MoveFields meeting={meeting} onCancel={() => onCancelling(true)} />
        <CancelForm meetingId={meeting.id} open={isCancelling} onClose={() => onCancelling(false)} />
      </div>
    </SectionCard>
  )
}

const NOTHING_TYPED = { day: '', time: '' }

/** The section is the page's last, so its failure would lie below the window's edge. */
function bringIntoView(notice: HTMLElement | null): void {
  const fields = notice?.previousElementSibling?.getBoundingClientRect()
  // Whoever has scrolled on meanwhile stays there.
  if (fields && fields.top < window.innerHeight) notice?.scrollIntoView({ block: 'nearest' })
}

/** The day and time are those of the person's own clock, whatever zone the meeting was organised in. */
function MoveFields({ meeting: { id, subject, startsAt }, onCancel }: { meeting: Meeting; onCancel: () => void }) {
  const i18n = useI18n()
  const { t } = i18n
  const toasts = use(ToastContext)
  const zone = useUserTimeZone()
  // What isn't typed follows the meeting, which may be moved elsewhere too.
  const [typed, setTyped] = useState(NOTHING_TYPED)
  const fields = useRef<HTMLDivElement>(null)
  const day = typed.day || (startsAt && dateInZone(startsAt, zone)) || ''
  const time = typed.time || startClock(startsAt, zone) || ''
  const minutes = parseClock(time)
  const instant = day && minutes !== null ? typedTimeToUtc(day, minutes, zone) : null
  const isSkipped = day !== '' && minutes !== null && instant === null
  // The meeting has that time by now, also where no answer told of the move. From here on the fields follow it again.
  if (typed !== NOTHING_TYPED && instant && isSameInstant(instant, startsAt)) setTyped(NOTHING_TYPED)

  const move = useWrite(
    'meetings.detail.rescheduleFailed',
    async (newStart: string) => {
      const now = await readInTime(readAgain(id))
      if (!isSameInstant(now.meeting.startsAt, startsAt)) throw CHANGED_NOW
      await getClient().meetings.meetings.reschedule(id, { startsAt: newStart })
      showSaved(id, ({ meeting }) => ({ meeting: movedTo(newStart, meeting) }))
    },
    newStart => isSameInstant(startsAt, newStart),
  )
  const failure = move.error && describeMeetingsError(move.error, t, move.failure.fallbackKey)
  const isAboutTime = failure && failure.field === 'startsAt'

  function reschedule() {
    if (!instant || !isReadable(fields.current)) return
    // The page's head, which shows the new time, is a screen or two further up.
    const title = <bdi>{subject || t('meetings.detail.untitled')}</bdi>
    const description = fullDateAndTime(instant, i18n)
    move.mutate(instant, { onSuccess: () => toasts?.show({ variant: 'success', title, description }) })
  }

  return (
    <>
      <div ref={fields} className="flex flex-wrap items-start gap-3">
        <Field label={t('meetings.detail.field.moveDate')} className="min-w-48">
          <DateInput value={day} onValueChange={changed => setTyped({ ...typed, day: changed })} />
        </Field>
        <Field
          label={t('meetings.detail.field.moveTime')}
          error={isSkipped ? t('validation.skippedTime') : isAboutTime && failure.message}
          className="w-32"
        >
          <TimeInput value={time} onValueChange={changed => setTyped({ ...typed, time: changed })} />
        </Field>
        <Button variant="secondary" className="mt-6" loading={move.isPending} disabled={!instant} onClick={reschedule}>
          {t('meetings.detail.action.reschedule')}
        </Button>
        <Button
          variant="danger"
          className="ms-auto mt-6"
          leadingIcon={<CalendarX aria-hidden="true" />}
          onClick={onCancel}
        >
          {t('meetings.detail.action.cancel')}
        </Button>
      </div>
      {failure && !isAboutTime && (
        <Notice
          ref={bringIntoView}
          variant={failure.isConflict ? 'warning' : 'danger'}
          title={t(REMEDY_TITLE_KEYS[failure.remedy])}
          className="scroll-mb-10"
        >
          {failure.message}
        </Notice>
      )}
    </>
  )
}

function CancelForm({ meetingId, open, onClose }: { meetingId: string; open: boolean; onClose: () => void }) {
  const t = useTranslate()
  const [reason, setReason] = useState('')
  const cancel = useWrite('meetings.detail.cancelFailed', async (given: string) => {
    await getClient().meetings.meetings.cancel(meetingId, given)
    onClose()
    showSaved(meetingId, ({ meeting }) => ({ meeting: { ...meeting, status: 'cancelled' } }))
  })
  if (!open) return null
  function submit(event: FormEvent) {
    event.preventDefault()
    cancel.mutate(reason)
  }
  return (
    <form onSubmit={submit} className="flex flex-col gap-3 border-t pt-3.5">
      <Field required label={t('meetings.detail.field.cancelReason')} className="max-w-184">
        {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- the person has just opened this form */}
        <Input
          autoFocus
          value={reason}
          placeholder={t('meetings.detail.field.cancelReasonPlaceholder')}
          onChange={event => setReason(event.target.value)}
        />
      </Field>
      <Note>{t('meetings.detail.cancelWarning')}</Note>
      <WriteFailure {...cancel.failure} />
      <div className="flex flex-wrap gap-2">
        <Button variant="secondary" size="sm" disabled={cancel.isPending} onClick={onClose}>
          {t('common.cancel')}
        </Button>
        <Button type="submit" variant="danger" size="sm" loading={cancel.isPending} disabled={!reason.trim()}>
          {t('meetings.detail.action.confirmCancel')}
        </Button>
      </div>
    </form>
  )
}
