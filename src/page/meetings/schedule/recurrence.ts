import type { RecurrenceFrequency, RecurrenceRule } from '@velto/api-client'

export const MAX_INTERVAL = 52
export const MAX_COUNT = 400

/** The numbers are kept as typed; `recurrenceRule` applies the limits. */
export interface RecurrenceForm {
  enabled: boolean
  frequency: RecurrenceFrequency
  interval: number
  /** 0 is Sunday. */
  weekdays: number[]
  end: 'count' | 'until'
  count: number
  until: string
}

export const defaultRecurrenceForm = (): RecurrenceForm => ({
  enabled: false,
  frequency: 'weekly',
  interval: 1,
  weekdays: [],
  end: 'count',
  count: 8,
  until: '',
})

const wholeUpTo = (max: number, value: number) => Math.min(max, Math.max(1, Math.round(value)))

export function recurrenceRule(form: RecurrenceForm): RecurrenceRule | undefined {
  if (!form.enabled) return undefined
  return {
    frequency: form.frequency,
    interval: wholeUpTo(MAX_INTERVAL, form.interval),
    ...(form.weekdays.length > 0 && { weekdays: form.weekdays.toSorted((a, b) => a - b) }),
    ...(form.end === 'count' && { count: wholeUpTo(MAX_COUNT, form.count) }),
    ...(form.end === 'until' && form.until && { until: form.until }),
  }
}
