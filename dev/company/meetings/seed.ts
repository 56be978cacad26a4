import type { AgendaItem, AttendeeResponse, MeetingActionItem } from '@velto/api-client'
import { addDays, dateInZone, parseClock, wallTimeToUtc, weekdayOf } from '../../../src/page/dates'
import type { Services } from '../area'
import { MINUTE } from '../clock'
import { AMIR, DANA, GRETA, HANA, INES, LEILA, OSKAR, PRIYA, SEFA, TOMAS, VERA } from '../people'
import type { Appointment, Invitee, MeetingStore, NewMeeting } from './store'

const TEAMS = { joinProvider: 'teams', joinUrl: 'https://teams.microsoft.com/l/meetup-join/19%3ameeting' } as const
const MEET = { joinProvider: 'meet', joinUrl: 'https://meet.google.com/abc-defg-hij' } as const
const IN_PERSON = { joinProvider: 'none' } as const
const NEW_YORK = 'America/New_York'

type Times = Pick<NewMeeting, 'startsAt' | 'endsAt'>

const invited = (userId: string, response: AttendeeResponse = 'accepted'): Invitee => ({
  userId,
  role: 'required',
  response,
})
const optional = (userId: string, response: AttendeeResponse = 'needs_action'): Invitee => ({
  userId,
  role: 'optional',
  response,
})

const lasting = (start: number, minutes: number): Times => ({
  startsAt: new Date(start).toISOString(),
  endsAt: new Date(start + minutes * MINUTE).toISOString(),
})

/** The nth Monday-to-Friday after `day`, or before it. */
function workingDay(day: string, n: number): string {
  if (n === 0) return day
  const next = addDays(day, Math.sign(n))
  return workingDay(next, weekdayOf(next) % 6 === 0 ? n : n - Math.sign(n))
}

/** Three meetings follow the clock, so that one is always on; all others lie in the office hours of other days. */
export function seedAldervane(store: MeetingStore, { clock, nextId }: Services): void {
  const zone = store.tenant.timeZone
  const today = dateInZone(new Date(clock.now()), zone)!
  const mark = clock.now() - (clock.now() % (5 * MINUTE))
  const soon = (inMinutes: number, minutes: number) => lasting(mark + inMinutes * MINUTE, minutes)
  const on = (day: number, time: string, minutes: number, inZone = zone) => ({
    ...lasting(Date.parse(wallTimeToUtc(workingDay(today, day), parseClock(time)!, inZone)), minutes),
    timeZone: inZone,
    status: day < 0 ? ('held' as const) : ('scheduled' as const),
  })
  const add = (
    id: string,
    subject: string,
    by: string,
    times: Times,
    attendees: Invitee[],
    more: Partial<NewMeeting> = {},
  ) => store.add({ id, subject, organiserUserId: by, ...times, attendees, ...more })
  const topic = (
    title: string,
    presenterUserId: string | null,
    minutesAllotted: number,
    more: Partial<AgendaItem> = {},
  ): AgendaItem => ({
    id: nextId('topic'),
    title,
    presenterUserId,
    minutesAllotted,
    detail: '',
    notes: '',
    decision: '',
    ...more,
  })
  const action = (
    title: string,
    assigneeUserId: string | null,
    dueInDays: number | null,
    more: Partial<MeetingActionItem> = {},
  ): MeetingActionItem => ({
    id: nextId('action'),
    title,
    assigneeUserId,
    dueOn: dueInDays === null ? null : addDays(today, dueInDays),
    done: false,
    taskId: null,
    ...more,
  })

  store.rooms.push(
    { id: 'studio', name: 'Studio', timeZone: zone, isActive: true },
    { id: 'showroom', name: 'Showroom', timeZone: zone, isActive: true },
    { id: 'glaze-lab', name: 'Glaze lab', timeZone: zone, isActive: true },
    { id: 'old-office', name: 'Old office', timeZone: zone, isActive: false },
  )

  const appointment = (subject: string, sourceApp: Appointment['sourceApp'], { startsAt, endsAt }: Times) =>
    store.appointments.push({ eventId: nextId('event'), userId: INES, subject, startsAt, endsAt, sourceApp })
  appointment('Studio visit, Bruun', 'booking', on(-1, '12:00', 30))
  appointment('Tasting set, Hotel Marisol', 'booking', on(2, '12:00', 30))
  appointment('Pottery class, Mila', 'external', on(1, '17:30', 60))

  add('kiln-plan', 'Kiln plan for the week', TOMAS, soon(-10, 45), [invited(INES), invited(SEFA), optional(OSKAR)], {
    agenda: [topic('Firings this week', TOMAS, 20), topic('Shelves for kiln 2', SEFA, 15)],
  })
  const reviewers = [
    invited(TOMAS),
    invited(LEILA, 'needs_action'),
    invited(PRIYA, 'tentative'),
    optional(VERA),
    optional(AMIR, 'accepted'),
    optional(GRETA, 'declined'),
  ]
  add('glaze-review', 'Glaze review', INES, soon(45, 60), reviewers, {
    description: 'We look at the test tiles from Tuesday’s firing and choose the glazes for the autumn collection.',
    roomId: 'glaze-lab',
    agenda: [
      topic('Test tiles from kiln 2', TOMAS, 20, {
        detail: 'Twelve tiles, three thicknesses each.',
        decision: 'The sea green goes into production.',
      }),
      topic('Cost of the new ash glaze', PRIYA, 15),
    ],
    actionItems: [action('Order 25 kg of feldspar', TOMAS, 3), action('Photograph the test tiles', INES, 0)],
    reminders: [15, 1440],
    guests: [{ email: 'marisol@hotel-marisol.example', name: 'Marisol Vega', locale: 'es' }],
    sent: [
      {
        offsetMinutes: 1440,
        outcome: 'sent',
        at: soon(45 - 1440, 0).startsAt,
        noticesRaised: 6,
        emailsQueued: 7,
        emailSkipReason: null,
      },
    ],
  })
  add('hotel-marisol', 'Hotel Marisol: 240 pieces', LEILA, soon(150, 30), [invited(INES)], TEAMS)

  for (let day = -9; day <= 12; day++) {
    if (day === 0) continue
    const team = [invited(INES), invited(SEFA), optional(AMIR, 'accepted')]
    add(`stand-up-${day + 10}`, 'Morning stand-up', TOMAS, on(day, '09:00', 15), team, { seriesId: 'stand-up' })
  }
  for (const day of [-9, -4, 2, 7, 12, 17]) {
    const id = day === 2 ? 'weekly-production' : `weekly-production-${day + 10}`
    const team = [invited(INES), invited(SEFA), invited(PRIYA), optional(OSKAR, 'accepted')]
    add(id, 'Weekly production', TOMAS, on(day, '10:00', 45), team, { seriesId: 'production', roomId: 'studio' })
  }

  add(
    'autumn-launch',
    'Autumn collection & launch',
    LEILA,
    on(1, '14:00', 60),
    [invited(INES, 'needs_action'), invited(PRIYA), optional(VERA)],
    {
      roomId: 'showroom',
      agenda: [topic('The pieces', INES, 30), topic('Prices', PRIYA, 20), topic('Date of the launch', null, 20)],
    },
  )
  add('pay-review', 'Pay review', HANA, on(1, '16:00', 30), [invited(TOMAS)], { visibility: 'private', ...MEET })
  add('booth', 'Booth for the fair', INES, on(2, '15:00', 30), [invited(TOMAS, 'needs_action'), invited(LEILA)], {
    roomId: 'showroom',
  })
  add('clay-supplier', 'Clay supplier visit', PRIYA, on(3, '11:00', 60), [invited(INES), invited(TOMAS)], {
    ...IN_PERSON,
    status: 'cancelled',
    cancelReason: 'The delivery is late.',
  })
  add(
    'new-york-stockists',
    'New York stockists',
    DANA,
    on(3, '10:00', 45, NEW_YORK),
    [invited(INES, 'needs_action'), invited(LEILA)],
    MEET,
  )
  add('open-studio', 'Open studio evening', SEFA, on(4, '17:00', 0), [optional(INES, 'tentative'), optional(TOMAS)], {
    ...IN_PERSON,
    endsAt: null,
  })
  add('one-to-one', 'Ines and Hana', INES, on(5, '13:00', 30), [invited(HANA)], { visibility: 'private' })
  add(
    'packaging',
    'Packaging without plastic',
    PRIYA,
    on(6, '11:00', 60),
    [invited(INES, 'declined'), invited(GRETA)],
    TEAMS,
  )
  add('web-shop', 'Web shop photographs', INES, on(8, '14:00', 90), [invited(DANA, 'needs_action'), invited(AMIR)], {
    joinProvider: 'custom',
    joinUrl: 'https://rooms.lightbox.example/aldervane',
  })
  add(
    'fire-safety',
    'Fire safety training',
    HANA,
    on(9, '13:30', 120),
    [invited(INES, 'needs_action'), invited(TOMAS), invited(GRETA), invited(VERA)],
    { ...IN_PERSON, roomId: 'studio' },
  )
  add(
    'quarter-figures',
    'Figures of the quarter',
    HANA,
    on(14, '11:00', 60),
    [invited(INES), invited(PRIYA), invited(DANA)],
    TEAMS,
  )
  add('spring-range', 'First ideas for spring', INES, on(40, '10:00', 120), [invited(TOMAS), invited(LEILA)])

  add('price-list', 'New price list', INES, on(-2, '14:00', 60), [invited(TOMAS), invited(PRIYA), invited(VERA)], {
    roomId: 'old-office',
    agenda: [topic('Trade prices', PRIYA, 40, { decision: 'Trade prices rise by four per cent from the new year.' })],
    minutes: {
      body: 'Clay and gas cost a tenth more than last year.\nTrade prices rise by four per cent; the shop’s prices stay until spring.',
      presentSummary: 'Ines, Tomas, Priya',
      publishedAt: on(-1, '09:30', 0).startsAt,
    },
    actionItems: [
      action('Send the new prices to the stockists', INES, -1),
      action('Work out the cost of a firing', PRIYA, -1, { done: true, taskId: nextId('task') }),
      action('Reprint the price cards', INES, 7, { taskId: nextId('task') }),
      action('Ask the printer for a quote', null, null),
    ],
  })
  add('fair-debrief', 'What we learned at the fair', LEILA, on(-6, '15:00', 90), [invited(INES), invited(DANA)], {
    ...MEET,
    minutes: {
      body: 'The tall vases sold out on the first day.',
      presentSummary: 'Leila, Ines, Dana',
      publishedAt: null,
    },
    actionItems: [action('Write to the visitors who left a card', INES, null)],
  })
}
