import type { AttendeeResponse, AttendeeRole, MeetingStatus } from '@velto/api-client'
import { lookUp } from '@velto/core'
import type { Status } from '../kit'

export const ATTENDEE_RESPONSES = ['needs_action', 'accepted', 'declined', 'tentative'] as const
export const JOIN_PROVIDERS = ['none', 'velto', 'teams', 'meet', 'custom'] as const
export const RECURRENCE_FREQUENCIES = ['daily', 'weekly', 'monthly_day_of_month', 'monthly_day_of_week'] as const

/** A provider of a newer server is named like any other address. */
export const joinProviderLabelKey = (provider: string) =>
  `meetings.join.provider.${JOIN_PROVIDERS.find(known => known === provider) ?? 'custom'}`
export const recurrenceLabelKey = (frequency: string) => `meetings.recurrence.frequency.${frequency}`
export const availabilityReasonLabelKey = (reason: string) => `meetings.availability.reason.${reason}`

export const MEETING_STATUS_LABELS: Record<MeetingStatus, string> = {
  scheduled: 'meetings.status.scheduled',
  held: 'meetings.status.held',
  cancelled: 'meetings.status.cancelled',
}

export const RESPONSE_LABELS: Record<AttendeeResponse, string> = {
  needs_action: 'meetings.response.needs_action',
  accepted: 'meetings.response.accepted',
  declined: 'meetings.response.declined',
  tentative: 'meetings.response.tentative',
}

export const ROLE_LABELS: Record<AttendeeRole, string> = {
  required: 'meetings.role.required',
  optional: 'meetings.role.optional',
}

export const meetingStatusTone = lookUp<Status>({ scheduled: 'info', held: 'success', cancelled: 'neutral' })

export const responseTone = lookUp<Status>({
  accepted: 'success',
  declined: 'danger',
  tentative: 'info',
  needs_action: 'warning',
})
