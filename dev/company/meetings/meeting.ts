import type { AgendaItemInput, AttendeeResponse, NewActionItem, RemindersUpdate } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { type Env, invalid, may, need, notFound, refusal, type Services } from '../area'
import { neededAt, refuseClash } from './clashes'
import { detailFor, remindersFor } from './records'
import { type Here, endOf, inviteeOf, isBusyOnlyTo, startOf, type StoredMeeting } from './store'

const REPLIES = new Set(['accepted', 'tentative', 'declined'])
const OFFSETS = new Set([15, 60, 1440])
const MOST_GUESTS = 50
const MOST_TITLE_LENGTH = 200
const REQUIRED = ['validation.required']

const conflict = (message: string) => refusal(409, 'conflict', { message })

/** One meeting: its page, and everything that is written there. */
export function meetingRoutes(here: Here, { clock, nextId }: Services): Hono<Env> {
  const app = new Hono<Env>()

  /** The meeting that the path names, for a person who holds the permission and may see it. */
  function opened(c: Context<Env>, permission: string): StoredMeeting {
    need(c, permission)
    const { store, me } = here(c)
    const meeting = store.find(c.req.param('id') ?? '')
    if (!meeting || isBusyOnlyTo(meeting, me)) throw notFound()
    return meeting
  }
  function scheduled(c: Context<Env>, permission: string): StoredMeeting {
    const meeting = opened(c, permission)
    if (meeting.status !== 'scheduled') throw conflict('meetings.error.notScheduled')
    return meeting
  }
  const manages = (c: Context<Env>, meeting: StoredMeeting) =>
    meeting.organiserUserId === here(c).me && may(c, 'meetings.meetings.update')
  function managed(c: Context<Env>): StoredMeeting {
    const meeting = scheduled(c, 'meetings.meetings.update')
    if (!manages(c, meeting)) throw refusal(403, 'forbidden')
    return meeting
  }

  app.get('/meetings/:id', c => {
    need(c, 'meetings.meetings.read')
    const { store, me } = here(c)
    const meeting = store.find(c.req.param('id'))
    if (!meeting) throw refusal(404, 'not_found', { message: 'errors.notFound' })
    return c.json(detailFor(store, meeting, me))
  })

  app.post('/meetings/:id/respond', async c => {
    const invitee = inviteeOf(scheduled(c, 'meetings.meetings.read'), here(c).me)
    const { response } = await c.req.json<{ response: AttendeeResponse }>()
    if (!invitee) throw refusal(403, 'forbidden')
    if (!REPLIES.has(response)) throw invalid({ response: REQUIRED })
    invitee.response = response
    return c.body(null, 204)
  })

  app.post('/meetings/:id/reschedule', async c => {
    const meeting = managed(c)
    const start = Date.parse((await c.req.json<{ startsAt: string }>()).startsAt)
    if (Number.isNaN(start)) throw invalid({ startsAt: ['validation.invalidDate'] })
    if (start < clock.now()) {
      const message = 'meetings.error.startsInPast'
      throw refusal(422, 'validation_failed', { message, fieldErrors: { startsAt: [message] } })
    }
    const end = start + endOf(meeting) - startOf(meeting)
    refuseClash(here(c).store, { start, end, userIds: neededAt(meeting), roomId: meeting.roomId, movedId: meeting.id })
    meeting.startsAt = new Date(start).toISOString()
    meeting.endsAt &&= new Date(end).toISOString()
    return c.body(null, 204)
  })

  app.post('/meetings/:id/cancel', async c => {
    const meeting = managed(c)
    const { reason = '' } = await c.req.json<{ reason?: string }>()
    if (!reason.trim()) throw invalid({ reason: REQUIRED })
    meeting.status = 'cancelled'
    meeting.cancelReason = reason
    return c.body(null, 204)
  })

  app.put('/meetings/:id/agenda', async c => {
    const meeting = scheduled(c, 'meetings.agendas.update')
    const { items } = await c.req.json<{ items: AgendaItemInput[] }>()
    if (items.some(({ title, minutesAllotted }) => !title.trim() || !Number.isInteger(minutesAllotted))) {
      throw invalid({ items: REQUIRED })
    }
    if (items.some(({ title }) => title.length > MOST_TITLE_LENGTH)) {
      const fieldErrors = { items: ['validation.tooLong'], max: [String(MOST_TITLE_LENGTH)] }
      throw refusal(422, 'validation_failed', { message: 'validation.tooLong', fieldErrors })
    }
    meeting.agenda = items.map(item => Object.assign(item, { id: nextId('topic') }))
    return c.body(null, 204)
  })

  app.put('/meetings/:id/minutes', async c => {
    const meeting = opened(c, 'meetings.minutes.update')
    const { body, presentSummary } = await c.req.json<{ body: string; presentSummary: string }>()
    meeting.minutes = { body, presentSummary, publishedAt: meeting.minutes?.publishedAt ?? null }
    return c.body(null, 204)
  })

  app.post('/meetings/:id/minutes/publish', c => {
    const { minutes } = opened(c, 'meetings.minutes.approve')
    if (!minutes?.body.trim()) throw conflict('meetings.error.noMinutes')
    minutes.publishedAt = clock.iso()
    return c.body(null, 204)
  })

  app.post('/meetings/:id/action-items', async c => {
    const { actionItems } = opened(c, 'meetings.actions.create')
    const { title, assigneeUserId = null, dueOn = null } = await c.req.json<NewActionItem>()
    if (!title.trim()) throw invalid({ title: REQUIRED })
    if (assigneeUserId !== null && !here(c).store.nameOf(assigneeUserId)) throw invalid({ assigneeUserId: REQUIRED })
    if (dueOn !== null && Number.isNaN(Date.parse(dueOn))) throw invalid({ dueOn: ['validation.invalidDate'] })
    actionItems.push({ id: nextId('action'), title, done: false, assigneeUserId, dueOn, taskId: null })
    return c.json({ items: actionItems })
  })

  app.post('/meetings/action-items/:itemId/task', c => {
    need(c, 'meetings.actions.create')
    const { store, me } = here(c)
    for (const meeting of store.all()) {
      const item = meeting.actionItems.find(({ id }) => id === c.req.param('itemId'))
      if (!item) continue
      if (item.assigneeUserId !== me && !inviteeOf(meeting, me)) throw refusal(403, 'forbidden')
      if (!item.assigneeUserId) throw invalid({ assigneeUserId: REQUIRED })
      if (item.taskId) throw conflict('errors.conflict')
      item.taskId = nextId('task')
      return c.body(null, 204)
    }
    throw notFound()
  })

  app.get('/meetings/:id/reminders', c => {
    const meeting = opened(c, 'meetings.meetings.read')
    return c.json(remindersFor(meeting, manages(c, meeting) && meeting.status === 'scheduled'))
  })

  app.post('/meetings/:id/reminders', async c => {
    const meeting = managed(c)
    const { reminders, guests } = await c.req.json<RemindersUpdate>()
    if (reminders?.some(offset => !OFFSETS.has(offset))) throw invalid({ reminders: ['validation.mustBeNumber'] })
    if (guests && (guests.length > MOST_GUESTS || guests.some(({ email }) => !email.includes('@')))) {
      throw invalid({ guests: ['validation.invalidEmail'] })
    }
    if (reminders) meeting.reminders = reminders
    if (guests) meeting.guests = guests.map(({ email, locale, name = '' }) => ({ email, locale, name }))
    return c.json(remindersFor(meeting, true))
  })
  return app
}
