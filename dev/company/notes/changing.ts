import type { NoteCardChange, NoteLanguage, NoteSharing } from '@velto/api-client'
import { type Context, Hono } from 'hono'
import { asking, type Env, need, notFound } from '../area'
import { answer, type Door, noteAt } from './door'
import { analysisOf, entryFor } from './records'
import { SUMMARIES } from './script'
import type { NoteStore } from './store'

/** Reading notes, and all that their takers do with them afterwards. */
export function changingRoutes(notes: NoteStore, door: Door): Hono<Env> {
  const { clock, nextId } = notes.services
  const app = new Hono<Env>()
  const editable = (c: Context<Env>) => noteAt(notes, door, c, 'update')
  const own = (c: Context<Env>) => noteAt(notes, door, c, 'create')

  app.get('/', c => {
    need(c, `${door}.notes.read`)
    const me = asking(c).person.id
    const { scope = 'all', search = '', kind, linkKind, linkId, ...paging } = c.req.query()
    const [page, pageSize] = [Number(paging.page ?? 1), Number(paging.pageSize ?? 25)]
    const found = notes
      .readableBy(c)
      .filter(note => scope === 'all' || (scope === 'mine') === (note.takerId === me))
      .filter(note => !kind || note.kind === kind)
      .filter(({ link }) => !linkId || (link?.id === linkId && link.kind === linkKind))
      .filter(note => `${note.subject} ${note.summary} ${note.transcript}`.toLowerCase().includes(search.toLowerCase()))
    const items = found.slice((page - 1) * pageSize, page * pageSize).map(note => entryFor(note, me))
    return c.json({ items, page, totalPages: Math.ceil(found.length / pageSize) })
  })
  app.get('/:id', c => c.json(answer(c, noteAt(notes, door, c, 'read'))))
  app.delete('/:id', c => {
    const deleted = noteAt(notes, door, c, 'delete')
    notes.all = notes.all.filter(note => note !== deleted)
    return c.body(null, 204)
  })
  app.patch('/:id', async c => {
    const { subject, summary } = await c.req.json<{ subject: string; summary: string }>()
    const note = Object.assign(editable(c), { subject, summary })
    if (note.analysis) note.analysis.summary = summary
    return c.json(answer(c, note))
  })
  app.post('/:id/share', async c => {
    const { company, userIds } = await c.req.json<NoteSharing>()
    const sharing = { sharedWithCompany: company, sharedWith: userIds.map(id => ({ id })) }
    return c.json(answer(c, Object.assign(editable(c), sharing)))
  })
  app.patch('/:id/speakers', async c => {
    const note = editable(c)
    const { names } = await c.req.json<{ names: Record<string, string> }>()
    if (!note.speech) throw notFound()
    note.speech.speakerNames = Object.fromEntries(Object.entries(names).filter(([, name]) => name.trim()))
    return c.json(answer(c, note))
  })
  app.post('/:id/summarise', async c => {
    const note = own(c)
    const { language } = await c.req.json<{ language: NoteLanguage }>()
    note.summaries = { ...note.summaries, [language]: { summary: SUMMARIES[language], decisions: [] } }
    return c.json(answer(c, note))
  })
  app.post('/:id/actions/:actionId/:into', async c => {
    const note = own(c)
    const action = note.actions.find(({ id }) => id === c.req.param('actionId'))
    if (!action) throw notFound()
    if (c.req.param('into') === 'task') action.taskId = nextId('task')
    else action.followUpId = (await c.req.json<{ followUpId: string }>()).followUpId
    return c.json(answer(c, note))
  })
  app.post('/:id/analyse', c => {
    const note = own(c)
    note.analysis = analysisOf(note, clock)
    return c.json({ note: answer(c, note) })
  })
  app.post('/:id/cards/:cardId', async c => {
    const note = own(c)
    const card = note.analysis?.actions.find(({ id }) => id === c.req.param('cardId'))
    if (!card) throw notFound()
    const change = await c.req.json<NoteCardChange>()
    card.state = change.state
    if (change.state === 'approved') card.record = { kind: change.recordKind, id: change.recordId }
    return c.json({ note: answer(c, note) })
  })
  return app
}
