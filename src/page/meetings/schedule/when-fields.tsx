import { useQuery } from '@tanstack/react-query'
import { memo } from 'react'
import { timeZoneChoices } from '../../dates'
import { useTranslate } from '../../i18n'
import { DateInput, Field, Input, Select, TimeInput } from '../../kit'
import { useUserTimeZone } from '../../session'
import { roomsQuery } from '../rooms/queries'
import { type ChangeForm, DURATION_CHOICES, type FieldsProps } from './form'
import { meetingsSettingsQuery } from './queries'

export function WhenFields({ plan, change, errors }: FieldsProps) {
  const t = useTranslate()
  const { data, isLoading } = useQuery(roomsQuery())
  const rooms = data?.items ?? []
  /** Settings that arrive late, or midnight, must not give what is typed another meaning. */
  const changeStart: ChangeForm = typed => change({ day: plan.day, zoneChoice: plan.zone, ...typed })
  return (
    <>
      <div className="grid gap-3 sm:grid-cols-[minmax(0,1fr)_7rem_9rem]">
        <Field label={t('meetings.schedule.field.date')} required>
          <DateInput required value={plan.day} onValueChange={day => changeStart({ day })} />
        </Field>
        <Field
          label={t('meetings.schedule.field.time')}
          required
          error={plan.isSkipped ? t('validation.skippedTime') : errors.startsAt}
        >
          <TimeInput value={plan.time} onValueChange={time => changeStart({ time })} />
        </Field>
        <Field label={t('meetings.schedule.field.duration')} error={errors.durationMinutes}>
          <Select value={plan.duration} onChange={event => change({ duration: Number(event.target.value) })}>
            {DURATION_CHOICES.map(minutes => (
              <option key={minutes} value={minutes}>
                {t('meetings.schedule.minutes', { minutes })}
              </option>
            ))}
          </Select>
        </Field>
      </div>
      <div data-schedule-grid="zone-room" className="grid gap-3 sm:grid-cols-2">
        <Field
          label={t('meetings.schedule.field.timeZone')}
          hint={t('meetings.schedule.field.timeZoneHint')}
          error={errors.timeZone}
        >
          <Select value={plan.zone} onChange={event => change({ zoneChoice: event.target.value })}>
            <ZoneOptions held={plan.zone} />
          </Select>
        </Field>
        <Field label={t('meetings.schedule.field.room')} hint={t('meetings.rooms.sharedNote')} error={errors.roomId}>
          <Select value={plan.roomId} disabled={isLoading} onChange={event => change({ roomId: event.target.value })}>
            <option value="">{t('meetings.schedule.field.noRoom')}</option>
            {rooms.map(({ id, name }) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
            {/* The address may name a room that the list lacks. It would be sent, so the select must not read "No room". */}
            {plan.roomId && !rooms.some(({ id }) => id === plan.roomId) && <option value={plan.roomId}>—</option>}
          </Select>
        </Field>
      </div>
      <Field label={t('meetings.schedule.field.location')} hint={t('meetings.schedule.field.locationHint')}>
        <Input
          dir={plan.location ? 'auto' : undefined}
          value={plan.location}
          onChange={event => change({ location: event.target.value })}
        />
      </Field>
    </>
  )
}

/** Some 400 options, which typing in another field shouldn't render again. */
const ZoneOptions = memo(function ZoneOptions({ held }: { held: string }) {
  const ownZone = useUserTimeZone()
  const companyZone = useQuery(meetingsSettingsQuery()).data?.timeZone
  return timeZoneChoices(held, ownZone, companyZone).map(zone => <option key={zone}>{zone}</option>)
})
