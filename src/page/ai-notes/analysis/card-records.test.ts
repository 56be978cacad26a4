import type { MadeRecordKind, MeetingNote, NoteAction, NoteActionCard } from '@velto/api-client'
import { afterAll, expect, it, vi } from 'vitest'
import { type CardFields, createRecord, fieldsOf } from './card-records'

const { create } = vi.hoisted(() => ({ create: vi.fn(async (..._sent: unknown[]) => ({ id: 'r1' })) }))
vi.mock('../../api', () => {
  const area = (kind: MadeRecordKind) => ({ create: (body: object) => create(kind, body) })
  return { getClient: () => ({ tasks: area('task'), follow: area('follow_up'), contacts: area('contact') }) }
})
vi.stubGlobal('location', { origin: 'https://page.example' })
afterAll(() => vi.unstubAllGlobals())

const NOTE = { id: 'n 1', subject: 'Glazes', link: null, actions: [] as NoteAction[] } as MeetingNote
const BACK = 'From Glazes\nhttps://page.example/app/meetings/notes?note=n%201'
const DUE = '2026-03-05'
const ABOUT = { app: 'meetings', type: 'meeting_note', id: 'n 1', label: 'Glazes', route: '/app/follow/all-follow-ups' }

it.each<[MadeRecordKind, Partial<NoteActionCard>, Partial<CardFields>, object]>([
  ['task', { who: 'Tomas' }, {}, { title: 'Order', note: BACK }],
  ['task', { due: DUE }, { who: '7' }, { title: 'Order', note: BACK, assigneeUserId: '7', dueOn: DUE }],
  ['contact', {}, { phone: ' ' }, { fullName: 'Order', notes: 'From Glazes' }],
  [
    'contact',
    { contact: { name: 'Clara', company: ' Marisol ', phone: '12 ', email: ' c@m.example' } },
    {},
    { fullName: 'Clara', companyName: 'Marisol', phone: '12', email: 'c@m.example', notes: 'From Glazes' },
  ],
  ['follow_up', {}, {}, { subject: 'Order', counterpartyName: 'Glazes', about: ABOUT }],
  [
    'follow_up',
    { who: ' Tomas ', due: DUE },
    {},
    { subject: 'Order', counterpartyName: 'Tomas', dueOn: DUE, about: ABOUT },
  ],
])('a %s is made of the card %j with %j typed', async (kind, card, typed, body) => {
  const fields = { ...fieldsOf({ what: ' Order ', ...card } as NoteActionCard, kind), ...typed }
  await createRecord(kind, fields, { note: NOTE, source: 'c1', fromNote: 'From Glazes', installed: false })
  expect(create.mock.lastCall).toStrictEqual([kind, body])
})
