import { expect, test } from 'vitest'
import { createBody, fieldErrorsOf, initialForm, planOf, type ReadyPlan, type ScheduleForm, wallTimeOf } from './form'
import { defaultRecurrenceForm, type RecurrenceForm, recurrenceRule } from './recurrence'

const opened = (query = '') => initialForm(new URLSearchParams(query))
const TODAY = '2027-03-10'
const plan = (changes: Partial<ScheduleForm>) =>
  planOf({ ...opened(), ...changes }, undefined, 'UTC', TODAY) as ReadyPlan
const repeating = (changes: Partial<RecurrenceForm> = {}) => ({ ...defaultRecurrenceForm(), enabled: true, ...changes })

test('the address gives the room, and the day if it is one', () => {
  expect(opened('date=2027-04-01&room=studio')).toMatchObject({ day: '2027-04-01', roomId: 'studio' })
  expect(opened('date=2027-02-30').day).toBeNull()
})

test('the wall time belongs to the chosen zone, else the company’s, else the person’s', () => {
  const company = { timeZone: 'Europe/Berlin' }
  expect(planOf({ ...opened(), zoneChoice: 'Asia/Kolkata' }, company, 'UTC', TODAY).startsAt).toBe(
    '2027-03-10T03:30:00.000Z',
  )
  expect(planOf(opened(), company, 'UTC', TODAY).startsAt).toBe('2027-03-10T08:00:00.000Z')
  expect(planOf(opened(), {}, 'America/New_York', TODAY).startsAt).toBe('2027-03-10T14:00:00.000Z')
})

test.each([{ time: '9:5' }, { time: '24:00' }, { day: '' }])('%o gives no start', changes => {
  expect(plan(changes).startsAt).toBeNull()
})

test('a time that the clocks skip gives no start, and one that comes twice does', () => {
  const inBerlin = (day: string) => plan({ day, time: '02:30', zoneChoice: 'Europe/Berlin' })
  expect(inBerlin('2027-03-28')).toMatchObject({ startsAt: null, isSkipped: true })
  expect(inBerlin('2027-10-31')).toMatchObject({ startsAt: expect.stringContaining('2027-10-31'), isSkipped: false })
  expect(plan({ time: '' }).isSkipped).toBe(false)
})

test.each([
  [[], '2027-03-10'],
  [[3, 5], '2027-03-10'],
  [[2, 5], '2027-03-12'],
])('a weekly series from a Wednesday on, on the weekdays %o, begins on %s at the earliest', (weekdays, day) => {
  expect(plan({ recurrence: repeating({ weekdays }) }).firstStart).toBe(`${day}T09:00:00.000Z`)
})

test('a proposed time may fall on the next day of the meeting’s zone', () => {
  expect(wallTimeOf('2027-03-10T22:30:00Z', 'Asia/Dubai')).toEqual({ day: '2027-03-11', time: '02:30' })
  expect(wallTimeOf('soon', 'Asia/Dubai')).toEqual({})
})

test('everyone waits only in the built-in call, and a hidden address is still sent', () => {
  const typed = { everyoneWaits: true, joinUrl: 'https://rooms.example/1' }
  expect(createBody(plan({ ...typed, providerChoice: 'velto' }))).toMatchObject(typed)
  expect(createBody(plan({ ...typed, providerChoice: 'custom' }))).not.toHaveProperty('everyoneWaits')
})

test.each<[Partial<RecurrenceForm>, object | undefined]>([
  [{ enabled: false }, undefined],
  [{}, { interval: 1, count: 8 }],
  [
    { interval: 0.4, count: 1000 },
    { interval: 1, count: 400 },
  ],
  [
    { interval: 60, count: 0 },
    { interval: 52, count: 1 },
  ],
  [{ interval: 2.5, end: 'until' }, { interval: 3 }],
  [
    { frequency: 'daily', weekdays: [6, 1], end: 'until', until: '2027-05-01' },
    { frequency: 'daily', interval: 1, weekdays: [1, 6], until: '2027-05-01' },
  ],
])('the repetition %o is sent as %o', (changes, rule) => {
  expect(recurrenceRule(repeating(changes))).toEqual(rule && { frequency: 'weekly', ...rule })
})

test.each<[string, Partial<ScheduleForm>, boolean]>([
  ['roomId', {}, true],
  ['endsAt', {}, false],
  ['joinUrl', { providerChoice: 'custom' }, true],
  ['joinUrl', { providerChoice: 'velto' }, false],
  ['recurrence', { recurrence: repeating() }, true],
  ['recurrence', {}, false],
])('an error of %s with %o stands under its field: %s', (field, changes, shown) => {
  const failure = { field, message: 'No', key: '', remedy: 'none', isConflict: false, params: {} } as const
  expect(fieldErrorsOf(failure, plan(changes))).toEqual(shown ? { [field]: 'No' } : null)
})
