import type {
  AvailabilityAnswer,
  CalendarEvent,
  CalendarWeek,
  MeetingsSettings,
  ProposedTimes,
} from '@velto/api-client'
import { countryPackFor } from '@velto/core'
import { type Context, Hono } from 'hono'
import { dateInZone, dateRange, wallTimeToUtc, weekdayOf } from '../../../src/page/dates'
import { type Env, invalid, need, type Services } from '../area'
import { MINUTE } from '../clock'
import { peopleAt } from '../people'
import { clashOf, isBusy, isRoomTaken, type Wish } from './clashes'
import { entryFor } from './records'
import { type Here, isBusyOnlyTo, startOf, takesTimeOf } from './store'

/** In minutes of the company's day. */
const OFFICE = { opens: 9 * 60, closes: 17 * 60, step: 30 }
const PROPOSALS_A_DAY = 2
const MOST_PROPOSALS = 6

/** What a person asks before they create a meeting: the settings, their week, and who is free when. */
export function planningRoutes(here: Here, { clock }: Services): Hono<Env> {
  const app = new Hono<Env>()

  app.get('/meetings/settings', c =>
    c.json<MeetingsSettings>({ timeZone: here(c).store.tenant.timeZone, defaultJoinProvider: 'velto' }),
  )

  /** What takes the person's time, and colleagues' private meetings as busy time. */
  app.get('/meetings/calendar', c => {
    need(c, 'meetings.meetings.read')
    const { store, me } = here(c)
    const [from, to] = [instantIn(c, 'from'), instantIn(c, 'to')]
    const meetings = store
      .all()
      .filter(it => takesTimeOf(it, me) || (isBusyOnlyTo(it, me) && it.status !== 'cancelled'))
      .map((it): CalendarEvent => {
        const { eventId, id, subject, startsAt, endsAt, busy } = entryFor(store, it, me)
        return { eventId, meetingId: id, subject, startsAt, endsAt, busy, sourceApp: 'meetings' }
      })
    const others = store.appointments
      .filter(({ userId }) => userId === me)
      .map(({ eventId, subject, startsAt, endsAt, sourceApp }) => ({
        eventId,
        subject,
        startsAt,
        endsAt,
        sourceApp,
        busy: false,
      }))
    const inRange = ({ startsAt = null }: CalendarEvent) => startOf({ startsAt }) >= from && startOf({ startsAt }) < to
    return c.json<CalendarWeek>({ events: [...meetings, ...others].filter(inRange) })
  })

  app.get('/meetings/availability', c => {
    const { store } = here(c)
    const wish = wishIn(c, 'startsAt')
    const people = peopleAt(store.tenant.id)
    const reasonOf = (userId: string) => {
      if (isBusy(store, userId, wish)) return 'busy'
      return people.some(({ id, pending }) => id === userId && !pending) ? 'free' : 'no_calendar'
    }
    return c.json<AvailabilityAnswer>({
      startsAt: new Date(wish.start).toISOString(),
      endsAt: new Date(wish.end).toISOString(),
      attendees: wish.userIds.map(userId => ({ userId, name: store.nameOf(userId), reason: reasonOf(userId) })),
      rooms: wish.roomId ? [{ roomId: wish.roomId, free: !isRoomTaken(store, wish) }] : [],
    })
  })

  /** The first free times of each working day, at which whoever asks is free as well. */
  app.get('/meetings/propose-times', c => {
    const { store, me } = here(c)
    const wish = wishIn(c, 'from')
    const { timeZone, countryCode } = store.tenant
    const { weekendDays } = countryPackFor(countryCode).calendar
    const length = wish.end - wish.start
    const earliest = Math.max(wish.start, clock.now())
    const isFree = (start: number) =>
      !clashOf(store, { ...wish, userIds: [me, ...wish.userIds], start, end: start + length })
    const slots = dateRange(dateInZone(new Date(earliest), timeZone)!, Math.min(Number(c.req.query('days')) || 5, 31))
      .filter(day => !weekendDays.some(off => off === weekdayOf(day)))
      .flatMap(day =>
        officeStarts(day, length, timeZone)
          .filter(start => start >= earliest && isFree(start))
          .slice(0, PROPOSALS_A_DAY),
      )
      .slice(0, MOST_PROPOSALS)
    return c.json<ProposedTimes>({ slots: slots.map(start => ({ startsAt: new Date(start).toISOString() })) })
  })
  return app
}

function officeStarts(day: string, length: number, zone: string): number[] {
  const count = Math.floor((OFFICE.closes - OFFICE.opens - length / MINUTE) / OFFICE.step) + 1
  return Array.from({ length: count }, (_, n) => Date.parse(wallTimeToUtc(day, OFFICE.opens + n * OFFICE.step, zone)))
}

function instantIn(c: Context<Env>, name: string): number {
  const instant = Date.parse(c.req.query(name) ?? '')
  if (Number.isNaN(instant)) throw invalid({ [name]: ['validation.invalidDate'] })
  return instant
}

function wishIn(c: Context<Env>, startName: string): Wish {
  need(c, 'meetings.meetings.read')
  const { durationMinutes, userIds, roomId } = c.req.query()
  if (!(Number(durationMinutes) > 0)) throw invalid({ durationMinutes: ['validation.mustBePositive'] })
  const start = instantIn(c, startName)
  return { start, end: start + Number(durationMinutes) * MINUTE, userIds: userIds?.split(',') ?? [], roomId }
}
