import type { AttendeeEntry } from '@velto/api-client'
import { X } from 'lucide-react'
import { useId, useRef } from 'react'
import { usePeopleDirectory } from '../../company'
import { DirectoryFailure, PersonAdder } from '../../company/person-adder'
import { useTranslate } from '../../i18n'
import { Avatar, FailureLine, IconButton, Select } from '../../kit'
import { ROLE_LABELS } from '../../meetings-common/vocabulary'

interface AttendeePickerProps {
  value: AttendeeEntry[]
  onChange: (value: AttendeeEntry[]) => void
  disabled?: boolean
  error?: string | undefined
}

export function AttendeePicker({ value, onChange, disabled = false, error }: AttendeePickerProps) {
  const t = useTranslate()
  const select = useRef<HTMLSelectElement>(null)

  /** The pressed button is disabled or removed by the change, so focus moves to the select. */
  function changeList(next: AttendeeEntry[]) {
    onChange(next)
    select.current?.focus()
  }

  return (
    <div className="flex flex-col gap-3">
      <DirectoryFailure />
      {value.length > 0 && (
        <ul data-attendees="list" className="divide-y">
          {value.map(attendee => (
            <AttendeeRow
              key={attendee.userId}
              attendee={attendee}
              disabled={disabled}
              onChange={changed => onChange(value.map(other => (other === attendee ? changed : other)))}
              onRemove={() => changeList(value.filter(other => other !== attendee))}
            />
          ))}
        </ul>
      )}
      <PersonAdder
        ref={select}
        label={t('meetings.schedule.field.addAttendee')}
        addLabel={t('meetings.schedule.action.addAttendee')}
        excluded={value.map(({ userId }) => userId)}
        disabled={disabled}
        onAdd={userId => changeList([...value, { userId, role: 'required' }])}
      />
      {error && <FailureLine>{error}</FailureLine>}
    </div>
  )
}

interface AttendeeRowProps {
  attendee: AttendeeEntry
  disabled: boolean
  onChange: (attendee: AttendeeEntry) => void
  onRemove: () => void
}

function AttendeeRow({ attendee: { userId, role }, disabled, onChange, onRemove }: AttendeeRowProps) {
  const t = useTranslate()
  const name = usePeopleDirectory().name(userId)
  const whose = useId()
  return (
    <li className="flex h-9.25 items-center gap-2.5">
      {name && <Avatar name={name} size="sm" />}
      <span id={whose} className="min-w-0 flex-1 truncate font-medium">
        <bdi>{name || '—'}</bdi>
      </span>
      <Select
        size="sm"
        aria-label={t('meetings.schedule.field.attendeeRole')}
        aria-describedby={whose}
        value={role}
        disabled={disabled}
        onChange={event => onChange({ userId, role: event.target.value === 'optional' ? 'optional' : 'required' })}
      >
        <option value="required">{t(ROLE_LABELS.required)}</option>
        <option value="optional">{t(ROLE_LABELS.optional)}</option>
      </Select>
      <IconButton
        size="sm"
        label={t('meetings.schedule.action.removeAttendee')}
        aria-describedby={whose}
        icon={<X />}
        disabled={disabled}
        onClick={onRemove}
      />
    </li>
  )
}
