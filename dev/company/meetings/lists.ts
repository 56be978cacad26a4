import type { AgendaListEntry, ListedActionItem, MinutesListEntry } from '@velto/api-client'
import { cutText } from '@velto/core/cut-text'
import { Hono } from 'hono'
import { type Env, need, type Services } from '../area'
import { DAY } from '../clock'
import { entryFor } from './records'
import { type Here, endOf, inviteeOf, isBusyOnlyTo, startOf, type StoredMeeting } from './store'

const EXCERPT_LENGTH = 240

export function listRoutes(here: Here, { clock }: Services): Hono<Env> {
  const app = new Hono<Env>()

  /** A person's own meetings, and colleagues' private ones as busy time. */
  app.get('/meetings/upcoming', c => {
    need(c, 'meetings.meetings.read')
    const { store, me } = here(c)
    const { days = 7, page = 1, pageSize = 25, search = '' } = c.req.query()
    const now = clock.now()
    const found = store
      .all()
      .filter(it => endOf(it) > now && startOf(it) < now + Number(days) * DAY)
      .filter(it => inviteeOf(it, me) || isBusyOnlyTo(it, me))
      .map(it => entryFor(store, it, me))
      .filter(({ subject }) => subject.toLowerCase().includes(search.toLowerCase()))
    const size = Number(pageSize)
    const items = found.slice((Number(page) - 1) * size, Number(page) * size)
    return c.json({ items, page: Number(page), totalPages: Math.max(1, Math.ceil(found.length / size)) })
  })

  app.get('/meetings/rooms', c => {
    need(c, 'meetings.rooms.read')
    const all = c.req.query('includeInactive') === '1'
    return c.json({ items: here(c).store.rooms.filter(({ isActive }) => all || isActive) })
  })

  app.get('/meetings/minutes', c => {
    need(c, 'meetings.minutes.read')
    const { store, me } = here(c)
    return c.json({ items: store.of(me).toReversed().flatMap(minutesEntry) })
  })

  app.get('/meetings/agendas', c => {
    need(c, 'meetings.agendas.read')
    const { store, me } = here(c)
    const ahead = store.of(me).filter(it => it.status === 'scheduled' && endOf(it) > clock.now())
    return c.json({ items: ahead.filter(({ agenda }) => agenda.length > 0).map(agendaEntry) })
  })

  /** What was given to the person, and all that came of the meetings they organise; the most urgent first. */
  app.get('/meetings/action-items', c => {
    need(c, 'meetings.actions.read')
    const { store, me } = here(c)
    const items = store
      .all()
      .flatMap(({ id: meetingId, subject: meetingSubject, organiserUserId, actionItems }) =>
        actionItems
          .filter(({ assigneeUserId }) => assigneeUserId === me || organiserUserId === me)
          .map((item): ListedActionItem => Object.assign({ meetingId, meetingSubject }, item)),
      )
    return c.json({ items: items.toSorted((a, b) => urgency(a).localeCompare(urgency(b))) })
  })
  return app
}

const urgency = ({ done, dueOn }: ListedActionItem) => `${Number(done)} ${dueOn ?? '9999'}`

function minutesEntry({ id, subject, startsAt, minutes }: StoredMeeting): MinutesListEntry[] {
  if (!minutes) return []
  const excerpt = cutText(minutes.body, EXCERPT_LENGTH)
  return [{ id: `minutes-${id}`, meetingId: id, subject, excerpt, startsAt, publishedAt: minutes.publishedAt }]
}

const agendaEntry = ({ id, subject, startsAt, endsAt, agenda }: StoredMeeting): AgendaListEntry => ({
  meetingId: id,
  subject,
  startsAt,
  endsAt,
  totalMinutes: agenda.reduce((sum, item) => sum + item.minutesAllotted, 0),
  items: agenda,
})
