import { useRef } from 'react'
import { joinClasses } from '../base/classes'
import { useCommittedValue } from '../fields/committed-value'
import { DateInput, type DateInputProps } from './date-input'
import { useDateSettings } from './date-settings'
import { TimeInput } from './time-input'

export type DateTimeInputProps = Omit<DateInputProps, 'onTimeTyped' | 'inputClassName'>

/** A day and a time of day, kept as "YYYY-MM-DDTHH:MM". */
export function DateTimeInput({
  value,
  defaultValue,
  onValueChange,
  onChange,
  min,
  max,
  name,
  disabled,
  readOnly,
  className,
  ...rest
}: DateTimeInputProps) {
  const { labels } = useDateSettings()
  const { committed, commit, hidden } = useCommittedValue({ value, defaultValue, onValueChange, onChange })
  // A pasted date and time reports its time first, then its day.
  const pastedTime = useRef<string | null>(null)
  const [day = '', clock = ''] = committed.split('T')
  const time = clock.slice(0, 5)

  return (
    <div data-datetime-input="" className={joinClasses('flex min-w-0 flex-wrap gap-2', className)}>
      <DateInput
        {...rest}
        data-datetime-date=""
        className="grow-999 basis-40"
        value={day}
        min={min?.slice(0, 10)}
        max={max?.slice(0, 10)}
        disabled={disabled}
        readOnly={readOnly}
        onTimeTyped={typed => {
          pastedTime.current = typed
        }}
        onValueChange={next => {
          commit(next && `${next}T${pastedTime.current ?? (time || '00:00')}`)
          pastedTime.current = null
        }}
      />
      <TimeInput
        data-datetime-time=""
        aria-label={labels.time}
        className="grow basis-30"
        value={time}
        disabled={disabled || !day}
        readOnly={readOnly}
        onValueChange={next => {
          if (day) commit(`${day}T${next || '00:00'}`)
        }}
      />
      <input ref={hidden} type="hidden" name={name} value={committed} data-date-value="" />
    </div>
  )
}
