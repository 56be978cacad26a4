import type { CreatedMeeting, CreateMeetingBody, RecurrenceRule, SeriesAnswer } from '@velto/api-client'
import { countryPackFor } from '@velto/core'
import { Hono } from 'hono'
import { dateInZone } from '../../../src/page/dates'
import { type Env, need, type NewNotification, refusal, type Services } from '../area'
import { MINUTE } from '../clock'
import { clashOf, neededAt, refuseClash, spanOf } from './clashes'
import { expandSeries } from './series'
import type { Here, Invitee, MeetingStore } from './store'

const MOST_SUBJECT_LENGTH = 200

export function createRoutes(here: Here, { nextId, notify }: Services): Hono<Env> {
  return new Hono<Env>().post('/meetings', async c => {
    need(c, 'meetings.meetings.create')
    const { store, me } = here(c)
    const body = await c.req.json<CreateMeetingBody>()
    check(store, body)
    const { startsAt, durationMinutes, recurrence, attendees, guests, ...given } = body

    const meetingAt = (start: string) => ({
      ...given,
      organiserUserId: me,
      startsAt: start,
      endsAt: new Date(Date.parse(start) + durationMinutes * MINUTE).toISOString(),
      attendees: attendees.map(({ userId, role }): Invitee => ({
        userId,
        role,
        response: userId === me ? 'accepted' : 'needs_action',
      })),
      guests: guests.map(({ email, locale, name = '' }) => ({ email, locale, name })),
    })
    const wishOf = (meeting: ReturnType<typeof meetingAt>) => ({
      ...spanOf(meeting),
      userIds: neededAt(meeting),
      roomId: meeting.roomId,
    })

    if (!recurrence) {
      const meeting = meetingAt(startsAt)
      refuseClash(store, wishOf(meeting))
      const { id } = store.add(meeting)
      for (const { userId } of attendees) if (userId !== me) notify(userId, invitationTo(id), store.tenant.id)
      return c.json<CreatedMeeting>({ id, busy: false }, 201)
    }

    const series: SeriesAnswer = { seriesId: nextId('series'), created: 0, skipped: [], dstAdjusted: [] }
    const { weekStartsOn } = countryPackFor(store.tenant.countryCode).calendar
    for (const { date, startsAt: start, adjusted } of expandSeries(recurrence, startsAt, body.timeZone, weekStartsOn)) {
      const meeting = start === null ? null : meetingAt(start)
      const clash = meeting && clashOf(store, wishOf(meeting))
      if (!meeting || clash) {
        series.skipped.push({ date, reason: clash?.key ?? 'meetings.error.noSuchDay' })
        continue
      }
      store.add({ ...meeting, seriesId: series.seriesId })
      series.created++
      if (adjusted) series.dstAdjusted.push({ date, startsAt: meeting.startsAt })
    }
    return c.json(series, 201)
  })
}

const invitationTo = (meetingId: string): NewNotification => ({
  titleKey: 'meetings.schedule.created.title',
  targetRoute: `/app/meetings/upcoming/${meetingId}`,
  app: 'meetings',
})

/** Refuses the first field that is wrong. */
function check(store: MeetingStore, body: CreateMeetingBody): void {
  const demand = (holds: boolean, field: string, message: string, params = {}) => {
    if (!holds) throw refusal(422, 'validation_failed', { message, fieldErrors: { [field]: [message], ...params } })
  }
  const { subject, startsAt, timeZone, roomId, joinUrl, recurrence } = body
  demand(subject.trim() !== '', 'subject', 'validation.required')
  demand(subject.length <= MOST_SUBJECT_LENGTH, 'subject', 'validation.tooLong', { max: [`${MOST_SUBJECT_LENGTH}`] })
  demand(!Number.isNaN(Date.parse(startsAt)), 'startsAt', 'validation.invalidDate')
  demand(body.durationMinutes > 0, 'durationMinutes', 'validation.mustBePositive')
  demand(isZone(timeZone), 'timeZone', 'errors.notFound')
  demand(
    !roomId || store.rooms.some(room => room.id === roomId && room.isActive),
    'roomId',
    'meetings.error.roomUnavailable',
  )
  demand(
    body.attendees.every(({ userId }) => store.nameOf(userId)),
    'attendees',
    'errors.notFound',
  )
  demand(!joinUrl.trim() || /^https:\/\/\S+$/.test(joinUrl.trim()), 'joinUrl', 'meetings.error.joinUrlInvalid')
  if (!recurrence) return
  demand(isWhole(recurrence), 'recurrence', 'validation.mustBePositive')
  demand(
    !recurrence.until || recurrence.until >= dateInZone(startsAt, timeZone)!,
    'recurrence',
    'validation.endBeforeStart',
  )
}

const isWhole = ({ interval, count = 1 }: RecurrenceRule) => [interval, count].every(n => Number.isInteger(n) && n > 0)

function isZone(timeZone: string): boolean {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone }))
  } catch {
    return false
  }
}
