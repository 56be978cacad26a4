import type { NextMeeting, PresenceRecord } from '@velto/api-client'
import { expect, test } from 'vitest'
import { isHttpsUrl } from '../../meetings-common/join-button'
import { workplaceLine } from '../../messaging/presence-lines'
import { nextMeetingTime } from './next-meeting-card'

const t = (key: string, params: object = {}) => [key.replace(/.*\./, ''), ...Object.values(params)].join(' ')
const format = { time: (at: string) => at.slice(11, 16), date: (at: string) => at.slice(0, 10) } as never

test.each([
  ['https://meet.example/abc', true],
  ['http://meet.example/abc', false],
  ['javascript:alert(1)', false],
  ['meet.example', false],
  ['  ', false],
])('"%s" can be joined: %s', (url, can) => {
  expect(isHttpsUrl(url)).toBe(can)
})

test.each<[Partial<NextMeeting>, string]>([
  [{}, 'when 2026-10-14 range 14:30 15:15'],
  [{ live: true }, 'now range 14:30 15:15'],
  [{ endsAt: null }, '2026-10-14'],
])('the meeting %o takes place "%s"', (more, time) => {
  const meeting = { startsAt: '2026-10-14T14:30', endsAt: '2026-10-14T15:15', live: false, ...more } as NextMeeting
  expect(nextMeetingTime(meeting, { t, format })).toBe(time)
})

test.each([
  ['Sales', 'Showroom', 'pair Sales Showroom'],
  [' ', 'Showroom', 'Showroom'],
  ['', '', ''],
])('somebody of "%s" in "%s" works at "%s"', (department, location, line) => {
  expect(workplaceLine({ department, location } as PresenceRecord, t)).toBe(line)
})
