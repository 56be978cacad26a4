// The tools that an agent runs in a way of their own.

import { describe, expect, it } from 'vitest'
import { eur, itAnswers, items, top } from '../testing/answers'
import { ask, runTool } from '../testing/executor'
import { period, words } from '../testing/slots'

const DAY = '2025-03-20'

// A row holds the tool id, the agent's arguments and then the one read expected, as method name
// plus parameters. The rows pin defaults (20 donors, 50 tasks, 10 travel rows, the 'menu'
// catalogue) and edge cases: ' Aswan ' is trimmed, a lone from also becomes dueTo, a supplierId
// switches the catalogue to another method, and endsWithin: 0 must survive instead of being
// dropped as falsy.
it.each<[string, object, ...unknown[]]>([
  ['accounting.donors.top', { from: DAY }, 'accounting.donations.ranking', { from: DAY }, 20],
  ['accounting.donors.lapsed', { limit: 3 }, 'accounting.donations.lastGifts', 3],
  ['projects.beneficiaries.list', { query: ' Aswan ' }, 'projects.beneficiaries.list', undefined, 'Aswan'],
  [
    'tasks.due.list',
    { from: DAY },
    'tasks.list',
    { scope: 'mine', done: 'open', dueFrom: DAY, dueTo: DAY, pageSize: 50 },
  ],
  [
    'follow.due.list',
    { from: DAY, to: '2025-04-01', limit: 10 },
    'follow.list',
    { scope: 'mine', state: 'open', dueFrom: DAY, dueTo: '2025-04-01', pageSize: 10 },
  ],
  ['travel.clients.search', { query: 'Nile' }, 'travel.clients.list', { search: 'Nile', pageSize: 10 }],
  ['travel.clients.get', { id: 'c1' }, 'travel.clients.get', 'c1'],
  ['travel.suppliers.search', { kind: 'guide' }, 'travel.suppliers.list', { supplierType: 'guide', pageSize: 10 }],
  ['travel.services.catalogue', {}, 'travelServices.travelServicePicks.catalogue', 'menu'],
  [
    'travel.services.catalogue',
    { kind: 'site', query: 'Giza' },
    'travelServices.travelServicePicks.catalogue',
    'site',
    'Giza',
  ],
  ['travel.services.catalogue', { kind: 'site', supplierId: 's1' }, 'travelServices.travelServiceRegisters.list', 's1'],
  [
    'travel.quotes.search',
    { clientId: 'c1', status: 'sent' },
    'travelQuotations.quotations.list',
    { clientId: 'c1', status: 'sent', pageSize: 10 },
  ],
  ['travel.insurance.policies', { endsWithin: 0 }, 'travelInsurance.insurance.list', { endsWithin: 0, pageSize: 10 }],
  ['travel.reports.summary', { to: DAY }, 'travel.reports.summary', { to: DAY }],
])('%s reads for %j', async (id, args, ...read) => {
  // Wrapping read in a list also proves that nothing else was read. The strict comparison fails on
  // a key that is present but undefined, so unset filters must be left out altogether.
  expect((await runTool(id, args)).reads).toStrictEqual([read])
})

describe('due lists', () => {
  // Lima is still on 11 March when the default day is already 12 March, so the asker's zone
  // decides the day. An unknown zone falls back to the default day instead of failing, and a
  // period named in the question sets the day itself.
  it.each([
    [{ timeZone: 'America/Lima' }, '2025-03-11'],
    [{ timeZone: 'Nowhere/Else' }, '2025-03-12'],
    [{}, '2025-03-12'],
    [{ slots: [period(DAY)] }, DAY],
  ])('takes the day from %j', async (asking, day) => {
    const { reads } = await ask('tasks.due.list', asking)
    // A person's question sends no pageSize, unlike the agent's tool above, which asks for 50.
    expect(reads).toEqual([['tasks.list', { scope: 'mine', done: 'open', dueFrom: day, dueTo: day }]])
  })

  it('tells the agent the days, unless the server does', async () => {
    // The reply already has a dueFrom but no dueTo, so 'x' must stay and only dueTo is filled in
    // from the arguments.
    const { outcome } = await runTool('tasks.due.list', { from: DAY }, { otherwise: { dueFrom: 'x', total: 1 } })
    expect(outcome).toEqual({ dueFrom: 'x', dueTo: DAY, total: 1 })
  })
})

describe('a charity', () => {
  // Amounts are in minor units: 123_456 gives EUR 1,234.56, and 5 with a precision of 3 gives JOD
  // 0.005. A precision of 21 can't be shown and yields a dash. Receipted gifts add up across money
  // and goods, 1 + 2 = 3 for EUR, while JOD has no such count and is left out of that line.
  const currencies = [
    { currency: 'EUR', kind: 'money', total: { amount: 123_456, currency: 'EUR' }, gifts: 1, receipted: 1 },
    { currency: 'JOD', kind: 'money', total: { amount: 5, currency: 'JOD', precision: 3 }, gifts: 0 },
    { currency: 'EUR', kind: 'in_kind', total: { ...eur(1), precision: 21 }, gifts: 0, receipted: 2 },
  ]
  const totals = { from: '2025-03-01', currencies }
  // The inactive fund must vanish, which leaves a count of 2. The other two each lack something:
  // Wells has no restriction and shows a dash, Food has no code and shows its name alone.
  const funds = items(
    { id: 'f1', code: 'F1', name: 'Wells', currency: 'USD' },
    { id: 'f2', name: 'Old', isActive: false },
    { id: 'f3', name: 'Food', restriction: 'restricted' },
  )
  const donor = { rank: 1, donorCode: 'D1', total: eur(-100), lastGiftOn: DAY }

  // Each case gives an intent id, the server's reply and the values for the answer text. Missing
  // parts become a dash or 0, never an error: an empty donor row reads '0. — —'. The lapsed count
  // comes from the reply's own 9, not from its two rows.
  itAnswers([
    [
      'accounting.donations.received',
      totals,
      { from: '2025-03-01', to: '—', totals: 'EUR 1,234.56 (1) · JOD 0.005 (0)', goods: '— (0)' },
    ],
    ['accounting.donations.receipts', totals, { count: 3, lines: 'EUR 3' }],
    [
      'accounting.donors.top',
      {
        currencies: [
          { currency: 'EUR', rows: [donor] },
          { currency: 'USD', rows: [{}] },
        ],
      },
      { lines: 'EUR: 1. D1 EUR -1.00 | USD: 0. — —' },
    ],
    [
      'accounting.donors.lapsed',
      { donors: 9, rows: [donor, { ...donor, donorName: 'Ana', lastGift: [eur(100), 7] }] },
      { donors: 9, lines: `D1 ${DAY} · Ana ${DAY} (EUR 1.00 + —)` },
    ],
    ['accounting.funds.standing', funds, { count: 2, lines: 'F1 Wells (—) · Food (restricted)' }],
  ])

  const answers = {
    'accounting.donations.totals': totals,
    'accounting.donations.list': items(
      { fundId: 'f1', amount: eur(5) },
      { donorName: 'Ana', fundId: 'f1', receiptNumber: 'R1' },
    ),
    'accounting.funds.list': funds,
  }

  it('lists the gifts of the period that the server reports', async () => {
    const { outcome, reads } = await runTool('accounting.donations.received', { to: DAY }, { answers })
    // The agent gave only an end date. The start comes from the totals reply, so the totals must
    // be read first and the gifts second, or the two could cover different periods.
    expect(reads[1]).toEqual(['accounting.donations.list', { from: '2025-03-01', to: DAY, status: 'recorded' }])
    expect(outcome).toMatchObject({
      to: DAY,
      totals: currencies,
      more: 0,
      items: [{ donor: null, amount: eur(5), fund: 'F1 Wells' }, { donor: 'Ana' }],
    })
  })

  it('lists only receipted gifts as receipts', async () => {
    const { outcome } = await runTool('accounting.donations.receipts', {}, { answers })
    // The totals report three receipted gifts and one is listed, which leaves 2 in more. The gift
    // without a receipt number is dropped.
    expect(outcome).toMatchObject({ more: 2, items: [{ receiptNumber: 'R1', fund: null }] })
  })

  it('does without the funds’ names, but not without the gifts', async () => {
    // The computed key comes after the spread, so exactly one good answer is replaced by an error.
    // A lost fund list costs only a name, which becomes null, but losing the gifts must fail the
    // whole tool.
    const failing = (key: string) =>
      runTool('accounting.donations.received', { limit: 1 }, { answers: { ...answers, [key]: new Error('down') } })
    expect((await failing('accounting.funds.list')).outcome).toMatchObject({ items: [{ fund: null }] })
    await expect(failing('accounting.donations.list')).rejects.toThrow('down')
  })

  it('shows a fund whose position can’t be read', async () => {
    // This stands in for the position read of each fund. The first fund fails and keeps its
    // currency from the list with null figures; the second reports its budget of 9 because
    // hasBudget is true.
    const otherwise = (id: string) =>
      id === 'f1' ? new Error('down') : { currency: 'EUR', balance: 4, hasBudget: true, totals: 9 }
    expect((await runTool('accounting.funds.standing', {}, { answers, otherwise })).outcome).toMatchObject({
      funds: 2,
      items: [
        { currency: 'USD', balance: null, budget: null },
        { currency: 'EUR', balance: 4, held: null, budget: 9 },
      ],
    })
  })

  it('keeps an erased beneficiary’s name from the agent', async () => {
    const otherwise = items({ name: 'Ana', erased: true, servicesCount: 2 }, {})
    const { outcome } = await runTool('projects.beneficiaries.list', { limit: 1 }, { otherwise })
    // The name is in the reply and must still come out as null once erased is set, while the aid
    // count stays. Two found with a limit of 1 gives more: 1.
    expect(outcome).toMatchObject({ count: 2, more: 1, items: [{ name: null, erased: true, aidGiven: 2 }] })
    expect((await ask('projects.beneficiaries.list', { slots: [words(' Ana')] })).requests).toEqual([
      'GET /projects/beneficiaries?q=Ana',
    ])
  })
})

describe('a travel agency', () => {
  // The padded ' Nile ' is also contained in 'Nile Tours', which makes the name matching below
  // ambiguous unless an exact match wins. The USD debt has no amount and drops out of the owed
  // text.
  const agencies = items(
    { id: 'a1', name: 'Nile Tours', stillOwed: [eur(100), { currency: 'USD' }] },
    { id: 'a2', name: ' Nile ' },
  )
  // A null profit means the figure is withheld from this reader, which differs from a missing one:
  // null gives the 'notYours' word, an empty report gives a dash.
  const report = { from: DAY, byCurrency: [{ currency: 'EUR', sold: 123_400, profit: null }] }

  itAnswers([
    ['travel.clients.search', [{ name: ' Nile ', clientCode: 'C1' }, {}], { total: 2, ...top('Nile · C1') }],
    ['travel.quotes.get', items({ number: 'Q-1' }), { number: 'Q-1', client: '—', status: '—' }],
    ['travel.subAgents.statement', agencies, { name: 'Nile Tours / Nile', owed: 'Nile Tours: EUR 1.00; Nile: —' }],
    [
      'travel.reports.summary',
      report,
      { from: { date: DAY }, to: '—', sold: { names: ['EUR 1,234.00'] }, profit: { word: 'ai.answer.value.notYours' } },
    ],
    ['travel.reports.summary', {}, { files: 0, sold: '—', profit: '—' }],
  ])

  // 'NILE' equals the second name once case and padding are ignored, so it wins over the longer
  // one. 'tours' has a single candidate. 'nil' fits both equally, so the list comes back for the
  // agent to choose from.
  it.each([
    ['NILE', agencies, 'a2'],
    ['tours', items(agencies.items[0]), 'a1'],
    ['nil', agencies, agencies],
  ])('reads the statement for "%s" only when one sub-agency is meant', async (query, otherwise, outcome) => {
    // The statement answers with the id it was asked for, so the outcome itself shows which
    // sub-agency was read.
    const answers = { 'travelSubAgents.subAgents.statement': (id: string) => id }
    expect((await runTool('travel.subAgents.statement', { query }, { otherwise, answers })).outcome).toEqual(outcome)
  })

  it('hands over a quotation without its versions', async () => {
    const { outcome } = await runTool('travel.quotes.get', { id: 'q1' }, { otherwise: { id: 'q1', versions: [] } })
    expect(outcome).toEqual({ id: 'q1' })
  })

  it('says which figures are withheld', async () => {
    expect((await runTool('travel.reports.summary', {}, { otherwise: report })).outcome).toEqual({
      bookedFrom: DAY,
      bookedTo: '',
      confirmedFiles: 0,
      byCurrency: [
        {
          currency: 'EUR',
          soldAmount: 123_400,
          profitAmount: null,
          profitNotShown: expect.stringMatching(/^withheld/),
        },
      ],
    })
  })
})
