import { expect, test } from 'vitest'
import { wordsFor } from '../base/texts'
import { type TrayItem, type TrayMeeting, trayMeetingsFrom, trayPlan, type TrayPlanInput } from './menu'

const NOW = Date.parse('2026-03-02T09:00:00Z')
const at = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString()
const meeting = (id: string, start: number, change: Partial<TrayMeeting> = {}): TrayMeeting => ({
  id,
  title: id,
  startsAt: at(start),
  endsAt: at(start + 30),
  ...change,
})

const SIGNED_IN: TrayPlanInput = {
  words: wordsFor('en'),
  locale: 'en',
  signedIn: true,
  packaged: false,
  startWithWindows: false,
  meetings: null,
  now: NOW,
  updateVersion: null,
}

function textOf(entry: TrayItem): string {
  if (entry.type === 'separator') return '-'
  if (entry.type === 'submenu') return `${entry.label} (${entry.items.map(textOf).join(', ')})`
  const tick = entry.checked ? '✓ ' : ''
  return entry.enabled ? tick + entry.label : `[${entry.label}]`
}
const shown = (change: Partial<TrayPlanInput>) => trayPlan({ ...SIGNED_IN, ...change }).map(textOf)
const submenu = (meetings: TrayMeeting[] | null) => shown({ meetings })[1]

test('an installed program offers its update and its start with Windows to whoever is there', () => {
  expect(
    shown({
      signedIn: false,
      packaged: true,
      startWithWindows: true,
      updateVersion: '2.4.1',
      meetings: [meeting('a', 5)],
    }),
  ).toEqual([
    'Open Velto Parlo',
    'Upcoming meetings ()',
    '-',
    'Restart to update to 2.4.1',
    '✓ Start with Windows',
    'Open-source notices',
    '-',
    'Quit Velto Parlo',
  ])
})

test('a day without meetings differs from one that is not known', () => {
  expect(submenu(null)).toBe('Upcoming meetings (All upcoming meetings)')
  const over = [meeting('over', -30), meeting('no end', 5, { endsAt: '' }), meeting('', 5)]
  expect(submenu(over)).toBe('Upcoming meetings ([No more meetings today], -, All upcoming meetings)')
})

test.each([
  [null, null],
  ['<html>', null],
  [{ items: 'none' }, null],
  [{}, []],
  [{ items: null }, null],
  [{ items: [null] }, null],
  [{ items: [{ id: 7, startsAt: { toString: null } }] }, null],
  [{ items: [{ id: 7, startsAt: [] }] }, null],
  [{ items: [{ id: 7, subject: null, startsAt: at(0) }] }, [{ id: '7', title: '', startsAt: at(0), endsAt: '' }]],
])('reads the answer %j', (answer, meetings) => {
  expect(trayMeetingsFrom(answer)).toEqual(meetings)
})
