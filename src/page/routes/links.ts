import { MEETINGS_BASE } from './paths'

export const upcomingMeetingPath = (meetingId: string): string =>
  `${MEETINGS_BASE}/upcoming/${encodeURIComponent(meetingId)}`

export function schedulePath({ date, roomId }: { date?: string; roomId?: string } = {}): string {
  const query = new URLSearchParams({ ...(date && { date }), ...(roomId && { room: roomId }) }).toString()
  return `${MEETINGS_BASE}/schedule${query && `?${query}`}`
}

export const actionItemsPath = (): string => `${MEETINGS_BASE}/action-items`

export const notePath = (noteId: string): string => `${MEETINGS_BASE}/notes?note=${encodeURIComponent(noteId)}`

/** A team conversation ("channel") or one with another company ("outside"). */
export const chatRoute = (kind: 'channel' | 'outside', id: string): string =>
  `${MEETINGS_BASE}/chat?${kind}=${encodeURIComponent(id)}`

/** A follow-up in its own app. This program has no such screen, so the address leads to the start. */
export const followUpPath = (followUpId: string): string =>
  `/app/follow/all-follow-ups?followUp=${encodeURIComponent(followUpId)}`
