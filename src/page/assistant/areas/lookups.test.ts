import { describe, expect, it } from 'vitest'
import { ask } from '../testing/executor'
import { code, words } from '../testing/slots'

const NO_RECORD = { nothing: 'ai.write.record.none' }
const named = (...names: string[]) => names.map((name, place) => ({ id: `id${place}`, name }))

describe('a record’s own list', () => {
  const answers = {
    'projects.list': { items: [...named('Harbour wall', 'New ＨＡＲＢＯＵＲ', 'Depot', ''), { name: 'Harbour gate' }] },
    'projects.board': (id: string) => ({ total: 40, items: [{ title: `Task of ${id}` }] }),
  }

  it('is answered at once for the one record that the sentence names', async () => {
    const run = await ask('projects.record.board', { sentence: 'on the depot board', slots: [words(' ')], answers })
    expect(run.requests).toEqual(['GET /projects', 'GET /projects/id2/board'])
    expect(run.outcome).toEqual({ params: { name: 'Depot', total: 40, top: { names: ['Task of id2'] } } })
  })

  it.each([
    [{ sentence: 'harbour board' }, ['Harbour wall', 'New ＨＡＲＢＯＵＲ']],
    [{ sentence: 'of no use' }, ['Harbour wall', 'New ＨＡＲＢＯＵＲ', 'Depot', 'id3']],
    [{ sentence: 'depot', slots: [words('x')] }, ['Harbour wall', 'New ＨＡＲＢＯＵＲ', 'Depot', 'id3']],
  ])('offers choices for %j', async (asking, choices) => {
    expect((await ask('projects.record.board', { ...asking, answers })).choices).toEqual(choices)
  })

  it('fails as a whole when one candidate’s read fails', async () => {
    const failure = new Error('offline')
    const failing = { ...answers, 'projects.board': (id: string) => (id === 'id1' ? failure : []) }
    await expect(ask('projects.record.board', { answers: failing })).rejects.toBe(failure)
  })

  it('counts a renter’s hires under their own keys', async () => {
    const otherwise = { renters: named('Omar'), bookings: [{ number: 'B-1' }], total: 9 }
    const run = await ask('rental.renters.hires', { slots: [words('Om')], otherwise })
    expect(run.reads).toEqual([
      ['rental.renters.list', { search: 'Om' }],
      ['rental.bookings.list', { renterId: 'id0' }],
    ])
    expect(run.params).toEqual({ name: 'Omar', total: 1, top: { names: ['B-1'] } })
  })
})

it.each([
  [{ state: 'granted', stopReason: 'bounced' }, 'outreach.reason.bounced'],
  [{ state: 'granted', stopReason: 'other' }, 'outreach.consent.granted'],
  [null, 'outreach.consent.neverAsked'],
])('says the consent of %j', async (standing, word) => {
  const answers = {
    'marketing.contacts.list': [{ id: 'c', name: 'Mona', email: 'm@x' }],
    'marketing.consent.standing': standing,
  }
  const run = await ask('marketing.consent.standing', { slots: [words('Mona')], answers })
  expect(run.reads[0]).toEqual(['marketing.contacts.list', { search: 'Mona', pageSize: 25 }])
  expect(run.params).toEqual({ name: 'Mona · m@x', state: { word } })
})

it('counts why the latest import refused lines, the most frequent reason first', async () => {
  const answers = {
    'marketing.audiences.list': named('News'),
    'marketing.audiences.imports': [{ id: 'i' }],
    'marketing.imports.rows': {
      rows: ['emailMissing', 'deadDomain', 'constructor', 'deadDomain'].map(reason => ({ reason })),
    },
  }
  const counted = [
    { word: 'outreach.import.reason.deadDomain', count: 2 },
    { word: 'outreach.import.reason.emailMissing', count: 1 },
  ]
  expect((await ask('marketing.imports.refused', { answers })).params).toEqual({
    name: 'News',
    when: '—',
    rejected: 4,
    reasons: { counted },
  })
})

it('tells a deal’s latest change', async () => {
  const answers = {
    'crm.deals': [{ id: 'd', title: 'Fleet' }],
    'crmDealHistory.forDeal': [
      { toStage: 'New', by: 'Mona' },
      { status: 'lost', lostReason: 'Price', at: '2025-03-01T10:00:00Z' },
    ],
  }
  expect((await ask('crm.deals.history', { answers })).params).toEqual({
    name: 'Fleet',
    count: 2,
    stage: 'lost',
    when: { dateTime: '2025-03-01T10:00:00Z' },
    by: '—',
    reason: 'Price',
  })
})

describe('a freight invoice in the books', () => {
  const invoices = {
    items: [
      { id: 'a', number: 'FI-07' },
      { id: 'b', number: 'FI-070' },
    ],
  }

  it.each([
    [undefined, { word: 'ai.answer.value.ledger.draft' }, '—'],
    [
      { state: 'reversed', entryNumber: 'J-1', reversalNumber: 'J-2' },
      { word: 'ai.answer.value.ledger.reversed' },
      'J-2',
    ],
    [{ state: 'constructor', entryNumber: 'J-1' }, '—', 'J-1'],
  ])('with the ledger %j', async (ledger, state, entry) => {
    const answers = { 'logistics.invoices.list': invoices, 'logistics.invoices.get': { number: 'FI-07', ledger } }
    const run = await ask('logistics.invoices.inBooks', { sentence: 'is (fı-07) posted?', answers })
    expect(run.params).toEqual({ number: 'FI-07', state, entry })
  })

  it('is found by its whole number only', async () => {
    expect((await ask('logistics.invoices.inBooks', { slots: [code('FI-0')], otherwise: invoices })).outcome).toEqual(
      NO_RECORD,
    )
  })
})

describe('bill drafts', () => {
  const order = (id: string, status: string, vendorName: string) => ({ id, number: `PO-${id}`, status, vendorName })
  const answers = {
    'bizsuite.purchaseOrders.list': [
      order('1', 'sent', 'Nile Paper'),
      order('2', 'cancelled', 'Nile Ink'),
      order('3', 'completed', 'Delta'),
    ],
    'bizsuite.purchaseOrders.bills': (id: string) => [
      { status: 'draft', awaitingApproval: id === '1', totals: { total: '9.00' } },
      { status: 'issued' },
    ],
  }

  it('are listed for every billable order', async () => {
    const { params } = await ask('bizsuite.billDrafts.list', { sentence: 'nile', answers })
    expect(params).toEqual({ total: 2, waiting: 1, top: { names: ['PO-1 · Nile Paper', 'PO-3 · Delta'] } })
  })

  it('are read for fifteen orders at most', async () => {
    const orders = Array.from({ length: 20 }, (_, place) => order(`${place}`, 'sent', 'Nile'))
    expect(
      (await ask('bizsuite.billDrafts.list', { answers: { 'bizsuite.purchaseOrders.list': orders } })).reads,
    ).toHaveLength(16)
  })

  it('open the order of the supplier that is named, and no other', async () => {
    expect((await ask('bizsuite.billDrafts.open', { sentence: 'open the draft for Nile!', answers })).outcome).toEqual({
      opens: '1',
      params: {
        supplier: 'Nile Paper',
        order: 'PO-1',
        total: '9.00',
        state: { word: 'ai.answer.value.billDraft.awaitingApproval' },
      },
    })
    expect((await ask('bizsuite.billDrafts.open', { sentence: 'open it', answers })).outcome).toEqual(NO_RECORD)
  })
})

it('names who is nearly full by their share, and who uses most by bytes', async () => {
  const answers = {
    'userStorage.everyone': [
      { userId: 'a', usedBytes: 900, limitBytes: 0, full: true, used: '900 B' },
      { userId: 'b', usedBytes: 12, limitBytes: 10, over: true, used: '12 B', limit: '10 B' },
      { userId: 'unknown', usedBytes: 999 },
    ],
    'tenants.users': [
      { id: 'a', email: 'a@x' },
      { id: 'b', firstName: 'Mona' },
    ],
  }
  expect((await ask('platform.storage.people', { answers })).params).toEqual({
    people: 3,
    total: 2,
    top: { names: ['Mona (12 B / 10 B)', 'a@x (900 B)'] },
    largest: { names: ['a@x (900 B)', 'Mona (12 B / 10 B)'] },
  })
})
