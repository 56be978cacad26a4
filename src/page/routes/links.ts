import { appPath } from '@velto/core'

export const upcomingMeetingPath = (meetingId: string): string =>
  `${appPath('meetings', 'upcoming')}/${encodeURIComponent(meetingId)}`

export function schedulePath({ date, roomId }: { date?: string; roomId?: string } = {}): string {
  const query = new URLSearchParams({ ...(date && { date }), ...(roomId && { room: roomId }) }).toString()
  return appPath('meetings', 'schedule') + (query && `?${query}`)
}

export const actionItemsPath = (): string => appPath('meetings', 'action-items')
