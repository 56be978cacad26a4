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
  about: FollowUpAbout
}

/** The record that a follow-up is about; `route` is the page that shows it. */
export interface FollowUpAbout {
  app: string
  type: string
  id: string
  label: string
  route: string
}

export interface NewTask {
  title: string
  note?: string
  assigneeUserId?: string
  dueOn?: string
}

export interface ContactEntry {
  id: string
}

export interface NewContact {
  fullName: string
  companyName?: string
  phone?: string
  email?: string
  notes?: string
}

export interface MailAccountAnswer {
  connected?: boolean
  account?: MailAccount | null
  accounts?: MailAccount[]
}

export interface MailAccount {
  id: string
}

/** One entry for each connected account; a new version means new mail. */
export interface MailPulse {
  items: { accountId: string; ok: boolean; version: string | number }[]
}

export interface MailMessageEntry {
  uid: string | number
  subject: string
  from: { name: string; address: string }
  seen: boolean
}
