import type { CallKind } from '@velto/api-client'

export const MEETINGS_BASE = '/app/meetings'
export const CHAT_PATH = `${MEETINGS_BASE}/chat`
export const CHANNELS_ROUTE = `${CHAT_PATH}?filter=channels`
export const UPCOMING_PATH = `${MEETINGS_BASE}/upcoming`
export const CALENDAR_PATH = `${MEETINGS_BASE}/calendar`
export const NOTES_PATH = `${MEETINGS_BASE}/notes`

export const upcomingMeetingPath = (meetingId: string): string => `${UPCOMING_PATH}/${encodeURIComponent(meetingId)}`

export function schedulePath({ date, roomId }: { date?: string; roomId?: string } = {}): string {
  const query = new URLSearchParams({ ...(date && { date }), ...(roomId && { room: roomId }) }).toString()
  return `${MEETINGS_BASE}/schedule${query && `?${query}`}`
}

export const actionItemsPath = (): string => `${MEETINGS_BASE}/action-items`

export const notePath = (noteId: string): string => `${NOTES_PATH}?note=${encodeURIComponent(noteId)}`

/** A team conversation ("channel") or one with another company ("outside"). */
export const chatRoute = (kind: 'channel' | 'outside', id: string): string =>
  `${CHAT_PATH}?${kind}=${encodeURIComponent(id)}`

export interface CallToJoin {
  kind: CallKind
  /** It runs already. Any other starts when the first one joins. */
  isRunning: boolean
}

/** The state of a navigation to a conversation whose call the person wants to join. */
export const toJoin = (call: CallToJoin) => ({ join: call })

/** Every path from here down shows the settings. */
export const ACCOUNT_PATH = '/account'
export const PREFERENCES_PATH = `${ACCOUNT_PATH}/preferences`
export const MFA_PATH = `${ACCOUNT_PATH}/mfa`
export const PASSWORD_PATH = `${ACCOUNT_PATH}/password`
export const ADMIN_MFA_PATH = '/admin/enrol-mfa'

export const isAtOrBelow = (path: string, base: string): boolean => path === base || path.startsWith(`${base}/`)

const MEETING_ID_PATTERN = /^[A-Za-z0-9-]{1,64}$/

/** Where an old address that names a meeting, or a view of the list, leads; null when it names neither. */
export function meetingTarget(query: URLSearchParams, view?: string): string | null {
  const meeting = query.get('meeting')
  if (meeting && MEETING_ID_PATTERN.test(meeting)) return `${MEETINGS_BASE}/upcoming/${meeting}`
  return view ? `${MEETINGS_BASE}/upcoming?view=${view}` : null
}

// Routes of the platform's other apps. This program has no such screens: the router opens them in the browser.

export const FOLLOW_UPS_PATH = '/app/follow/all-follow-ups'
export const MY_TASKS_PATH = '/app/tasks/my-tasks'
export const MAIL_INBOX_PATH = '/app/mail/inbox'

export const followUpPath = (followUpId: string): string =>
  `${FOLLOW_UPS_PATH}?followUp=${encodeURIComponent(followUpId)}`

export const contactPath = (contactId: string): string =>
  `/app/contacts/contacts?contact=${encodeURIComponent(contactId)}`
