import { lookUp } from '@velto/core'
import type { Status } from '../kit'

export const ATTENDEE_RESPONSES = ['needs_action', 'accepted', 'declined', 'tentative'] as const
export const JOIN_PROVIDERS = ['none', 'velto', 'teams', 'meet', 'custom'] as const
export const RECURRENCE_FREQUENCIES = ['daily', 'weekly', 'monthly_day_of_month', 'monthly_day_of_week'] as const

/** A provider of a newer server is named like any other address. */
export const joinProviderLabelKey = (provider: string) =>
  `meetings.join.provider.${JOIN_PROVIDERS.find(known => known === provider) ?? 'custom'}`
export const responseLabelKey = (response: string) => `meetings.response.${response}`
export const meetingStatusLabelKey = (status: string) => `meetings.status.${status}`
export const roleLabelKey = (role: string) => `meetings.role.${role}`
export const recurrenceLabelKey = (frequency: string) => `meetings.recurrence.frequency.${frequency}`
export const availabilityReasonLabelKey = (reason: string) => `meetings.availability.reason.${reason}`

export const meetingStatusTone = lookUp<Status>({ scheduled: 'info', held: 'success', cancelled: 'neutral' })

export const responseTone = lookUp<Status>({
  accepted: 'success',
  declined: 'danger',
  tentative: 'info',
  needs_action: 'warning',
})
