import type { CreateMeetingBody, RecurrenceRule } from '@velto/api-client'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { clientFor } from '../client-for'
import { HANA, INES, TOMAS } from '../people'
import { type SampleCompany, startCompany } from '../server'
import { expandSeries } from './series'
import type { NewMeeting } from './store'

let company: SampleCompany
beforeEach(async () => void (company = await startCompany({ now: '2027-03-10T10:00:00Z' })))
afterEach(() => company.close())

/** On a Monday, after the last of the sample meetings. */
const at = (time: string) => `2027-09-06T${time}:00.000Z`
const tomasAs = (response: 'accepted' | 'declined') => [{ userId: TOMAS, role: 'required' as const, response }]
const book = (more: Partial<NewMeeting>) =>
  company.meetings.aldervane.add({
    subject: 'First',
    organiserUserId: HANA,
    startsAt: at('08:00'),
    endsAt: at('09:00'),
    ...more,
  })
const api = () => clientFor(company, 'ines').meetings

const create = (more: Partial<CreateMeetingBody>) =>
  api().meetings.create({
    subject: 'Second',
    description: '',
    startsAt: at('08:30'),
    durationMinutes: 30,
    timeZone: 'Europe/London',
    roomId: 'studio',
    location: '',
    visibility: 'default',
    joinProvider: 'none',
    joinUrl: '',
    attendees: [{ userId: TOMAS, role: 'required' }],
    reminders: [],
    guests: [],
    ...more,
  })
const refusalOf = (request: Promise<unknown>) =>
  request.then(
    () => null,
    (error: Error) => error.message,
  )

test.each<[string, Partial<NewMeeting>, Partial<CreateMeetingBody>, string | null]>([
  ['a taken room', { roomId: 'studio' }, {}, 'meetings.error.roomTaken'],
  ['a busy person', { attendees: tomasAs('accepted') }, {}, 'meetings.error.attendeeBusy'],
  ['an inactive room', {}, { roomId: 'old-office' }, 'meetings.error.roomUnavailable'],
  ['a start at the other’s end', { roomId: 'studio', attendees: tomasAs('accepted') }, { startsAt: at('09:00') }, null],
  ['a cancelled meeting', { roomId: 'studio', attendees: tomasAs('accepted'), status: 'cancelled' }, {}, null],
  ['a declined meeting', { attendees: tomasAs('declined') }, {}, null],
  [
    'an optional person',
    { attendees: tomasAs('accepted') },
    { attendees: [{ userId: TOMAS, role: 'optional' }] },
    null,
  ],
])('a create meets %s', async (_name, first, second, refusal) => {
  book(first)
  expect(await refusalOf(create(second))).toBe(refusal)
})

test('a moved meeting is not in its own way, but in that of others', async () => {
  book({ roomId: 'studio' })
  const { id } = book({ roomId: 'studio', organiserUserId: INES, startsAt: at('10:00'), endsAt: at('11:00') })
  expect(await refusalOf(api().meetings.reschedule(id, { startsAt: at('10:30') }))).toBeNull()
  expect(await refusalOf(api().meetings.reschedule(id, { startsAt: at('08:30') }))).toBe('meetings.error.roomTaken')
})

test('proposals avoid what would clash', async () => {
  book({ attendees: tomasAs('accepted') })
  book({ roomId: 'studio', startsAt: at('09:30'), endsAt: at('10:00') })
  const question = { from: at('00:00'), days: 1, durationMinutes: 30, userIds: TOMAS, roomId: 'studio' }
  expect((await api().availability.proposeTimes(question)).slots).toEqual([
    { startsAt: at('09:00') },
    { startsAt: at('10:00') },
  ])
})

test('a series tells of a missing 31st and of a time that the clocks skip', async () => {
  const monthly = { frequency: 'monthly_day_of_month', interval: 1, count: 3 } as const
  expect(await create({ startsAt: '2027-08-31T09:00:00.000Z', recurrence: monthly })).toMatchObject({
    created: 2,
    skipped: [{ date: '2027-09-30', reason: 'meetings.error.noSuchDay' }],
  })
  const daily = { frequency: 'daily', interval: 1, until: '2027-03-29' } as const
  expect(await create({ startsAt: '2027-03-27T01:30:00.000Z', recurrence: daily })).toMatchObject({
    created: 3,
    dstAdjusted: [{ date: '2027-03-28', startsAt: '2027-03-28T01:30:00.000Z' }],
  })
})

test.each<[RecurrenceRule, string]>([
  [{ frequency: 'daily', interval: 3, count: 3 }, '03-10 03-13 03-16'],
  [{ frequency: 'weekly', interval: 2, weekdays: [1, 5], count: 3 }, '03-12 03-22 03-26'],
  [{ frequency: 'weekly', interval: 1, until: '2027-03-24' }, '03-10 03-17 03-24'],
  [{ frequency: 'monthly_day_of_week', interval: 1, count: 3 }, '03-10 04-14 05-12'],
])('from Wednesday 10 March, %o falls on %s', (rule, days) => {
  const dates = expandSeries(rule, '2027-03-10T09:00:00Z', 'Europe/London', 1)
  expect(dates.map(({ date }) => date.slice(5)).join(' ')).toBe(days)
})
