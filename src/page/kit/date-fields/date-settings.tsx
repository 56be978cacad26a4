import { createContext, useContext, type ReactNode } from 'react'

export interface DateLabels {
  openCalendar: string
  previousMonth: string
  nextMonth: string
  today: string
  clear: string
  time: string
  dayPlaceholder: string
  monthPlaceholder: string
  yearPlaceholder: string
  shortYearPlaceholder: string
  invalid: string
  enterDate: string
  enterTime: string
}

/** How the person reads and types dates, and the words of the date controls. */
export interface DateSettings {
  /** The person's display format; null is the language's own. */
  format: string | null
  calendar: string
  locale: string
  isRtl: boolean
  /** The first column of a month grid: 0 is Sunday, 6 Saturday. */
  weekStartsOn: number
  labels: DateLabels
}

export const DEFAULT_DATE_SETTINGS: DateSettings = {
  format: 'yyyy-MM-dd',
  calendar: 'gregory',
  locale: 'en-US',
  isRtl: false,
  weekStartsOn: 0,
  labels: {
    openCalendar: 'Choose date',
    previousMonth: 'Previous month',
    nextMonth: 'Next month',
    today: 'Today',
    clear: 'Clear',
    time: 'Time',
    dayPlaceholder: 'dd',
    monthPlaceholder: 'mm',
    yearPlaceholder: 'yyyy',
    shortYearPlaceholder: 'yy',
    invalid: 'Not a date',
    enterDate: 'Enter a valid date.',
    enterTime: 'Enter a valid time.',
  },
}

const DateSettingsContext = createContext<DateSettings | null>(null)

export function DateSettingsProvider({ value, children }: { value: DateSettings; children?: ReactNode }) {
  return <DateSettingsContext value={value}>{children}</DateSettingsContext>
}

/** The settings of the nearest provider, or null where none is mounted. */
export function useOptionalDateSettings(): DateSettings | null {
  return useContext(DateSettingsContext)
}

export function useDateSettings(): DateSettings {
  return useContext(DateSettingsContext) ?? DEFAULT_DATE_SETTINGS
}
