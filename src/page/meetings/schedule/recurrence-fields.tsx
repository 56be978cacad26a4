import type { CountryPack } from '@velto/core'
import { useId } from 'react'
import { addDays } from '../../dates'
import { useI18n, useTranslate } from '../../i18n'
import { APP_ACCENT_CLASSES, DateInput, Field, joinClasses, NumberInput, Select } from '../../kit'
import { RECURRENCE_FREQUENCIES, recurrenceLabelKey } from '../../meetings-common/vocabulary'
import { MAX_COUNT, MAX_INTERVAL, type RecurrenceForm } from './recurrence'

interface RecurrenceFieldsProps {
  value: RecurrenceForm
  onChange: (value: RecurrenceForm) => void
  pack: CountryPack
  disabled?: boolean
  error?: string | undefined
}

export function RecurrenceFields({ value, onChange, pack, disabled = false, error }: RecurrenceFieldsProps) {
  const t = useTranslate()
  if (!value.enabled) return null
  const change = (changes: Partial<RecurrenceForm>) => onChange({ ...value, ...changes })
  return (
    <fieldset disabled={disabled} className="flex min-w-0 flex-col gap-3">
      <div className="grid gap-3 sm:grid-cols-2">
        <Field label={t('meetings.recurrence.field.frequency')}>
          <Select
            value={value.frequency}
            onChange={({ target }) =>
              change({ frequency: RECURRENCE_FREQUENCIES.find(known => known === target.value) ?? value.frequency })
            }
          >
            {RECURRENCE_FREQUENCIES.map(frequency => (
              <option key={frequency} value={frequency}>
                {t(recurrenceLabelKey(frequency))}
              </option>
            ))}
          </Select>
        </Field>
        <Field label={t('meetings.recurrence.field.interval')} hint={t('meetings.recurrence.hint.interval')}>
          <NumberInput
            min={1}
            max={MAX_INTERVAL}
            value={value.interval}
            onValueChange={interval => change({ interval })}
          />
        </Field>
      </div>
      {value.frequency === 'weekly' && (
        <Weekdays value={value.weekdays} pack={pack} onChange={weekdays => change({ weekdays })} />
      )}
      <div className="grid gap-3 sm:grid-cols-2">
        <Field label={t('meetings.recurrence.field.ends')}>
          <Select
            value={value.end}
            onChange={event => change({ end: event.target.value === 'until' ? 'until' : 'count' })}
          >
            <option value="count">{t('meetings.recurrence.end.count')}</option>
            <option value="until">{t('meetings.recurrence.end.until')}</option>
          </Select>
        </Field>
        {value.end === 'count' ? (
          <Field label={t('meetings.recurrence.field.count')} error={error}>
            <NumberInput min={1} max={MAX_COUNT} value={value.count} onValueChange={count => change({ count })} />
          </Field>
        ) : (
          <Field label={t('meetings.recurrence.field.until')} error={error}>
            <DateInput value={value.until} onValueChange={until => change({ until })} />
          </Field>
        )}
      </div>
      <p className="text-xs text-muted">{t('meetings.recurrence.horizonNote')}</p>
    </fieldset>
  )
}

const A_SUNDAY = '2024-01-07'

interface WeekdaysProps {
  value: number[]
  pack: CountryPack
  onChange: (value: number[]) => void
}

function Weekdays({ value, pack, onChange }: WeekdaysProps) {
  const { t, format } = useI18n()
  const hint = useId()
  const { weekStartsOn, weekendDays } = pack.calendar
  const week = Array.from({ length: 7 }, (_, n) => (weekStartsOn + n) % 7)
  return (
    <fieldset aria-describedby={hint} className="min-w-0">
      <legend className="mb-1.5 text-sm font-medium">{t('meetings.recurrence.field.weekdays')}</legend>
      <div className="flex flex-wrap gap-1.5">
        {week.map(day => (
          <button
            key={day}
            type="button"
            aria-pressed={value.includes(day)}
            onClick={() => onChange(value.includes(day) ? value.filter(other => other !== day) : [...value, day])}
            className={joinClasses(
              'h-(--control-height-sm) min-w-12 rounded-full border border-line-strong px-3 text-sm font-medium hover:border-line-control',
              'aria-pressed:border-emphasis aria-pressed:bg-emphasis aria-pressed:text-on-emphasis',
              weekendDays.some(off => off === day) && 'bg-surface-sunken text-muted',
              APP_ACCENT_CLASSES.focus,
            )}
          >
            {format.date(addDays(A_SUNDAY, day), { weekday: 'short', timeZone: 'UTC' })}
          </button>
        ))}
      </div>
      <p id={hint} className="mt-1.5 text-xs text-muted">
        {t('meetings.recurrence.hint.weekdays')}
      </p>
    </fieldset>
  )
}
