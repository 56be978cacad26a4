import type { AttendeeResponse, DashboardDay, DashboardSummary, JoinProvider } from '@velto/api-client'
import type { I18nContext } from '../../i18n'
import type { Period } from '../charts/line-chart'
import type { Tone } from '../charts/tones'

export const DASHBOARD_LIST_LIMIT = 5
/** From here on the figure reads "10+". */
export const MENTIONS_AT_LEAST = 10
export const TODAY_INDEX = 14

export const RESPONSE_TONES: Record<AttendeeResponse, Tone> = {
  accepted: 'success',
  tentative: 'warning',
  declined: 'danger',
  needs_action: 'purple',
}
export const PROVIDER_TONES: Record<JoinProvider, Tone> = {
  velto: 'accent',
  teams: 'purple',
  meet: 'success',
  custom: 'warning',
  none: 'danger',
}

export type FullSummary = Required<DashboardSummary>

export const isFull = (summary: DashboardSummary): summary is FullSummary =>
  Boolean(summary.byDay && summary.responses && summary.providers)

export const isQuiet = ({ today, thisWeek, awaitingReply, unreadMessages, mentions }: DashboardSummary): boolean =>
  [today, thisWeek, awaitingReply, unreadMessages, mentions].every(count => count === 0)

export const hoursOf = (minutes: number): number => Math.round((minutes / 60) * 10) / 10

export const dayPeriods = (days: DashboardDay[], format: I18nContext['format']): Period[] =>
  days.map(({ date }) => ({
    key: date,
    label: format.date(date, { day: 'numeric', month: 'short' }),
    longLabel: format.date(date, { weekday: 'short', day: 'numeric', month: 'long' }),
  }))
