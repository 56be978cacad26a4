import { MEETINGS_BASE } from './paths'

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

// Routes of the platform's other apps. This program has no such screens, so here they lead to the start.

export const FOLLOW_UPS_PATH = '/app/follow/all-follow-ups'
export const MY_TASKS_PATH = '/app/tasks/my-tasks'
export const MAIL_INBOX_PATH = '/app/mail/inbox'

export const followUpPath = (followUpId: string): string =>
  `${FOLLOW_UPS_PATH}?followUp=${encodeURIComponent(followUpId)}`

export const contactPath = (contactId: string): string =>
  `/app/contacts/contacts?contact=${encodeURIComponent(contactId)}`
