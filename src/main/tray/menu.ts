import { isRecord } from '@velto/api-client/json'
import { cutText } from '@velto/core/cut-text'
import type { LocaleCode } from '../../shared/bridge'
import { fill, type HostWords } from '../base/texts'
import { textOf } from '../base/untrusted'

/** The contents of the tray menu, as plain data. */

export interface TrayMeeting {
  id: string
  title: string
  startsAt: string
  endsAt: string
}

export interface TrayPlanInput {
  words: HostWords
  locale: LocaleCode
  signedIn: boolean
  packaged: boolean
  startWithWindows: boolean
  /** Null until the meetings have loaded, and after a failed load. */
  meetings: readonly TrayMeeting[] | null
  now: number
  /** The version of the update that waits to be installed. */
  updateVersion: string | null
}

export type TrayAction =
  | { kind: 'meeting'; id: string }
  | {
      kind: 'open' | 'upcoming' | 'update' | 'startWithWindows' | 'switchCompany' | 'signOut' | 'notices' | 'quit'
    }

interface ActionItem {
  type: 'item'
  label: string
  action: TrayAction
  enabled: boolean
  /** Set only on a checkbox item. */
  checked?: boolean
}

export type TrayItem =
  | ActionItem
  | { type: 'submenu'; label: string; enabled: boolean; items: TrayItem[] }
  | { type: 'separator' }

const MAX_MEETINGS = 5
const MAX_TITLE = 60

const SEPARATOR: TrayItem = { type: 'separator' }

const item = (label: string, kind: Exclude<TrayAction['kind'], 'meeting'>): ActionItem => ({
  type: 'item',
  label,
  action: { kind },
  enabled: true,
})

export function trayPlan(input: TrayPlanInput): TrayItem[] {
  const { words, signedIn, packaged, startWithWindows, updateVersion } = input
  return [
    item(words['tray.open'], 'open'),
    { type: 'submenu', label: words['tray.upcoming'], enabled: signedIn, items: signedIn ? meetingItems(input) : [] },
    SEPARATOR,
    ...(updateVersion === null ? [] : [item(fill(words['tray.update'], { version: updateVersion }), 'update')]),
    ...(packaged ? [{ ...item(words['tray.startWithWindows'], 'startWithWindows'), checked: startWithWindows }] : []),
    ...(signedIn ? [item(words['tray.switchCompany'], 'switchCompany'), item(words['tray.signOut'], 'signOut')] : []),
    ...(packaged ? [item(words['tray.notices'], 'notices')] : []),
    SEPARATOR,
    item(words['menu.quit'], 'quit'),
  ]
}

function meetingItems({ words, locale, meetings, now }: TrayPlanInput): TrayItem[] {
  const all = item(words['tray.allMeetings'], 'upcoming')
  if (!meetings) return [all]
  const next = meetingsForMenu(meetings, now).map((meeting): TrayItem => ({
    type: 'item',
    label: meetingLabel(meeting, now, words, locale),
    action: { kind: 'meeting', id: meeting.id },
    enabled: true,
  }))
  const none: TrayItem = { ...item(words['tray.noMeetings'], 'upcoming'), enabled: false }
  return [...(next.length > 0 ? next : [none]), SEPARATOR, all]
}

function meetingsForMenu(meetings: readonly TrayMeeting[], now: number): TrayMeeting[] {
  return meetings
    .filter(({ id, startsAt, endsAt }) => id && !Number.isNaN(Date.parse(startsAt)) && Date.parse(endsAt) > now)
    .toSorted((a, b) => Date.parse(a.startsAt) - Date.parse(b.startsAt))
    .slice(0, MAX_MEETINGS)
}

function meetingLabel({ title, startsAt }: TrayMeeting, now: number, words: HostWords, locale: LocaleCode): string {
  const start = new Date(startsAt)
  const time = new Intl.DateTimeFormat(locale, { hour: '2-digit', minute: '2-digit' })
  return `${start.getTime() <= now ? words['tray.now'] : time.format(start)} · ${plainLabel(title)}`
}

/** One line without bidi controls. "&" is doubled, because a single one marks an access key. */
function plainLabel(title: string): string {
  const line = title.replace(/[\s\p{Cc}\u202a-\u202e\u2066-\u2069]+/gu, ' ').trim()
  return cutText(line, MAX_TITLE).replaceAll('&', '&&')
}

/** The meetings in the server's answer that the person may still go to; null unless it is a list of meetings. */
export function trayMeetingsFrom(answer: unknown): TrayMeeting[] | null {
  if (!isRecord(answer)) return null
  const { items: rows = [] } = answer
  if (!Array.isArray(rows) || !rows.every(isMeetingRow)) return null
  return rows
    .filter(({ status, myResponse, busy }) => busy !== true && status !== 'cancelled' && myResponse !== 'declined')
    .map(({ id, subject, startsAt, endsAt }) => ({
      id: written(id),
      title: written(subject),
      startsAt: written(startsAt),
      endsAt: written(endsAt),
    }))
}

const isMeetingRow = (row: unknown): row is Record<string, unknown> =>
  isRecord(row) &&
  [row.id, row.subject, row.startsAt, row.endsAt].every(member => member === null || typeof member !== 'object')

/** Ids come as numbers too. */
const written = (value: unknown): string => (typeof value === 'number' ? String(value) : textOf(value))
