import { isBusyOnly, type UpcomingMeeting } from '@velto/api-client'

export const LIVE_BANNER_LEAD_MS = 300_000

export type MeetingTimes = Pick<UpcomingMeeting, 'status' | 'myResponse' | 'startsAt' | 'endsAt'> & { busy?: boolean }

/** Whether the person is expected in the meeting now, counting from `leadMs` before its start. */
export const isLive = (
  { busy, status, myResponse, startsAt, endsAt }: MeetingTimes,
  now: number,
  leadMs: number,
): boolean =>
  !isBusyOnly({ busy }) &&
  status !== 'cancelled' &&
  myResponse !== 'declined' &&
  Date.parse(startsAt ?? '') - leadMs <= now &&
  now < Date.parse(endsAt ?? '')

export const pickLiveMeeting = (entries: readonly UpcomingMeeting[], now: number): UpcomingMeeting | null =>
  entries
    .filter(entry => isLive(entry, now, LIVE_BANNER_LEAD_MS))
    .toSorted((a, b) => Date.parse(a.startsAt ?? '') - Date.parse(b.startsAt ?? ''))[0] ?? null
