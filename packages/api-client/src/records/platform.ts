/** Records of the platform areas that the meetings screens read. */

export interface PersonEntry {
  id: string
  displayName: string
  isPending: boolean
}

export interface NotificationItem {
  id: string
  titleKey: string
  bodyKey?: string
  params?: Record<string, string | number>
  /** Absent while unread. */
  readAt?: string | null
  targetRoute: string
  app: string
}

export interface CompanyCountryPack {
  code: string
  tax: {
    rates: {
      key: string
      percent: number
      labelKey?: string
      name?: string
      isDefault?: boolean
      retired?: boolean
    }[]
  }
}

export type CloudProvider = 'microsoft' | 'google'

export interface CloudConnection {
  available: boolean
  parts: string[]
  lockedParts?: string[]
  connection?: { parts: string[] } | null
}

/** A meeting to make in an outside meeting service. */
export interface CloudMeetingRequest {
  subject: string
  startsAt: string
  endsAt: string
}

export interface FollowUp {
  id: string
}

export interface FollowUpRequest {
  subject: string
  counterpartyName: string
  dueOn?: string
  about: { app: string; type: string; id: string; label: string; route: string }
}

export interface NewTask {
  title: string
  note?: string
  assigneeUserId?: string
  dueOn?: string
}
