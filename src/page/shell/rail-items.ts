import { Calendar, Hash, MessageCircle, NotebookPen, Video, type LucideIcon } from 'lucide-react'
import { isLive, type MeetingTimes } from '../meetings-common/live-meeting'
import { isAtOrBelow, MEETINGS_BASE } from '../routes/paths'

export interface RailItem {
  id: 'chat' | 'channels' | 'upcoming' | 'calendar' | 'notes'
  to: string
  labelKey: string
  permission: string
  Icon: LucideIcon
}

const RAIL_ITEMS: readonly RailItem[] = [
  {
    id: 'chat',
    to: `${MEETINGS_BASE}/chat`,
    labelKey: 'nav.meetings.chat',
    permission: 'meetings.chat.read',
    Icon: MessageCircle,
  },
  {
    id: 'channels',
    to: `${MEETINGS_BASE}/chat?filter=channels`,
    labelKey: 'appMode.rail.channels',
    permission: 'meetings.chat.read',
    Icon: Hash,
  },
  {
    id: 'upcoming',
    to: `${MEETINGS_BASE}/upcoming`,
    labelKey: 'nav.meetings.upcoming',
    permission: 'meetings.meetings.read',
    Icon: Video,
  },
  {
    id: 'calendar',
    to: `${MEETINGS_BASE}/calendar`,
    labelKey: 'nav.meetings.calendar',
    permission: 'meetings.meetings.read',
    Icon: Calendar,
  },
  {
    id: 'notes',
    to: `${MEETINGS_BASE}/notes`,
    labelKey: 'nav.meetings.notes',
    permission: 'meetings.notes.read',
    Icon: NotebookPen,
  },
]

export const visibleRailItems = (can: (permission: string) => boolean): RailItem[] =>
  RAIL_ITEMS.filter(({ permission }) => can(permission))

export function activeRailItem(path: string, query: string): RailItem['id'] | null {
  if (isAtOrBelow(path, `${MEETINGS_BASE}/chat`))
    return new URLSearchParams(query).get('filter') === 'channels' ? 'channels' : 'chat'
  const ids = ['upcoming', 'calendar', 'notes'] as const
  return ids.find(id => isAtOrBelow(path, `${MEETINGS_BASE}/${id}`)) ?? null
}

export function railBadgeText(count: number): string | null {
  if (count <= 0) return null
  return count > 99 ? '99+' : String(count)
}

/** People come a little early: a meeting counts from a quarter of an hour before its start. */
const LIVE_LEAD_MS = 900_000

export const countLiveMeetings = (meetings: readonly MeetingTimes[], now: number): number =>
  meetings.filter(meeting => isLive(meeting, now, LIVE_LEAD_MS)).length
