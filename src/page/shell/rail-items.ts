import { Calendar, Hash, MessageCircle, NotebookPen, Video, type LucideIcon } from 'lucide-react'
import { isLive, type MeetingTimes } from '../meetings-common/live-meeting'
import { CALENDAR_PATH, CHANNELS_ROUTE, CHAT_PATH, isAtOrBelow, NOTES_PATH, UPCOMING_PATH } from '../routes/links'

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
    to: CHAT_PATH,
    labelKey: 'nav.meetings.chat',
    permission: 'meetings.chat.read',
    Icon: MessageCircle,
  },
  {
    id: 'channels',
    to: CHANNELS_ROUTE,
    labelKey: 'appMode.rail.channels',
    permission: 'meetings.chat.read',
    Icon: Hash,
  },
  {
    id: 'upcoming',
    to: UPCOMING_PATH,
    labelKey: 'nav.meetings.upcoming',
    permission: 'meetings.meetings.read',
    Icon: Video,
  },
  {
    id: 'calendar',
    to: CALENDAR_PATH,
    labelKey: 'nav.meetings.calendar',
    permission: 'meetings.meetings.read',
    Icon: Calendar,
  },
  {
    id: 'notes',
    to: NOTES_PATH,
    labelKey: 'nav.meetings.notes',
    permission: 'meetings.notes.read',
    Icon: NotebookPen,
  },
]

export const visibleRailItems = (can: (permission: string) => boolean): RailItem[] =>
  RAIL_ITEMS.filter(({ permission }) => can(permission))

export function activeRailItem(path: string, query: string): RailItem['id'] | null {
  if (isAtOrBelow(path, CHAT_PATH)) return new URLSearchParams(query).get('filter') === 'channels' ? 'channels' : 'chat'
  return RAIL_ITEMS.find(({ to }) => isAtOrBelow(path, to))?.id ?? null
}

export function railBadgeText(count: number): string | null {
  if (count <= 0) return null
  return count > 99 ? '99+' : String(count)
}

/** People come a little early: a meeting counts from a quarter of an hour before its start. */
const LIVE_LEAD_MS = 900_000

export const countLiveMeetings = (meetings: readonly MeetingTimes[], now: number): number =>
  meetings.filter(meeting => isLive(meeting, now, LIVE_LEAD_MS)).length
