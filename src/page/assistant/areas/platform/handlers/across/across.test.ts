import { VeltoApiError } from '@velto/api-client'
import { describe, expect, it } from 'vitest'
import { eur, itAnswers, items, top } from '../../../../testing/answers'
import { ask } from '../../../../testing/executor'
import { itPlans } from '../../../../testing/plans'
import { slot } from '../../../../testing/slots'
import { comingAppOf } from './coming'
import { customerNameIn, reminderCustomerName } from './customer-name'

const source = (app: string, more: object) => ({ app, currency: 'EUR', ...more })
const appWord = (app: string) => `ai.across.source.${app}`

describe('summaries', () => {
  const debt = (name: string, number: string, amount: number) => ({ partyId: name, name, number, amount })
  const debts = {
    sources: [
      source('accounting', {
        count: 7,
        ...items(debt('Q', 'I1', 8000), debt('P', 'I2', 7000), debt('P', 'I3', 3000), debt('', 'I4', 50)),
      }),
      source('constructor', { count: 1, ...items(debt('Z', '', 0), debt('Z', '', 0)) }),
    ],
    totals: [eur(123_450)],
    notShown: [{ reason: 'noAccess' }],
  }
  const quotes = source('travel', { label: appWord('travelQuotes'), ...items(debt('T', 'Q1', 1)) })
  const sales = {
    primary: 'pos',
    period: { previous: { to: '2025-02-28' } },
    sources: [source('hotel', { current: 1 }), source('pos', { current: 5, difference: -2 })],
  }
  const figures = [
    source('hotel', { key: 'sold', current: 9 }),
    source('pos', { key: 'sold', current: 5, previous: 6 }),
    source('hotel', { key: 'collected', current: 1 }),
    source('pos', { key: 'collected', current: 2 }),
    ...['hotel', 'pos'].map(app => source(app, { key: 'newlyOverdue', current: 900, currentCount: 2 })),
    source('travel', { key: 'quotesWon', current: 3 }),
  ]
  const fiveMore = ['a', 'b', 'c', 'd', 'e'].map(app => source(app, { key: 'collected' }))

  itAnswers([
    [
      'platform.across.owed',
      debts,
      {
        count: 8,
        apps: { words: [appWord('accounting')] },
        totals: { amounts: [eur(123_450)], names: ['EUR 1,234.50'] },
        ...top('P (EUR 100.00)', 'Q (EUR 80.00)', 'I4 (EUR 0.50)', 'Z (EUR 0.00)'),
        hidden: { word: 'ai.across.hiddenSome' },
        quotes: '',
      },
    ],
    [
      'platform.across.owed',
      { sources: [quotes], notShown: [{ reason: 'off' }] },
      { count: 0, apps: { words: [] }, ...top(), hidden: '', quotes: { word: 'ai.across.quotesApart' } },
    ],
    [
      'platform.across.payable',
      debts,
      { count: 7, ...top('P (EUR 100.00; I2, I3)', 'Q (EUR 80.00; I1)', 'I4 (EUR 0.50)') },
    ],
    [
      'platform.across.sales',
      sales,
      {
        from: '—',
        previousTo: { date: '2025-02-28' },
        app: { word: appWord('pos') },
        current: eur(5),
        previous: eur(0),
        difference: eur(-2),
        others: { word: 'ai.across.salesOthers' },
      },
    ],
    ['platform.across.sales', {}, { app: '—', current: '—', others: '' }],
    [
      'platform.across.coming',
      {
        sources: [
          items({ number: 'B', date: '2025-04-02' }),
          items({ number: 'A', name: 'Nile', date: '2025-04-01' }, { name: 'Open' }),
        ],
      },
      { count: 3, ...top('Open', 'A — Nile — 2025-04-01', 'B — 2025-04-02') },
    ],
    [
      'platform.across.week',
      { primary: 'pos', figures, coming: { sources: [{ count: 2 }, { count: 1 }] } },
      {
        sold: eur(5),
        soldBefore: eur(6),
        change: { word: 'ai.week.down' },
        app: { word: appWord('pos') },
        collected: eur(2),
        overdue: 4,
        customers: '—',
        won: 3,
        coming: 3,
      },
    ],
    ['platform.across.week', { figures: [...figures, ...fiveMore] }, { sold: eur(9), overdue: '—', won: '—' }],
  ])

  it.each([
    ['platform.across.sales', 'sales this month vs last month', ['aiAcross.sales', 'thisMonth', 'lastMonth']],
    ['platform.across.coming', 'which trips?', ['aiAcross.coming', undefined, 'travel']],
  ])('%s reads for "%s"', async (id, sentence, read) => {
    expect((await ask(id, { sentence })).reads).toEqual([read])
  })
})

it.each([
  [comingAppOf, 'arrivals and deliveries', undefined],
  [comingAppOf, 'ما (الرحلات)', 'travel'],
  [comingAppOf, 'a detour', undefined],
  [customerNameIn, 'Tell me everything about Harbour Foods (UK)?', 'harbour foods (uk)'],
  [customerNameIn, 'Harbour Foods hakkında her şeyi anlat', 'harbour foods'],
  [reminderCustomerName, 'send a payment reminder to the Harbour Foods about what they owe', 'harbour foods'],
  [reminderCustomerName, "rappelle à Nile ce qu'ils nous doivent", 'nile'],
  [reminderCustomerName, 'напомни клиенту о долге', 'клиент'],
  [reminderCustomerName, 'İpek Pharma’ya borcunu hatırlat', 'ipek pharma'],
  [reminderCustomerName, 'send reminder', ''],
])('%o reads "%s"', (read, sentence, found) => {
  expect(read(sentence)).toBe(found)
})

const nile = {
  who: { name: 'Nile', email: ' a@nile.test ' },
  dockets: [{ number: 'D-1', title: 'Luxor', owes: eur(1000) }, { number: 'D-2' }],
  invoices: [
    { number: 'I-1', ...eur(6000) },
    { number: 'I-2', ...eur(0) },
  ],
  owed: [eur(10_000)],
  mail: { state: 'noAddress' },
  nextStep: { key: 'askToPay', about: 'I-1' },
}

/** The name fits them all; each answers to its position in the list. */
const among =
  (...customers: unknown[]) =>
  (_: string, id?: string) =>
    id
      ? { customer: customers[Number(id)] }
      : { candidates: customers.map((__, index) => ({ id: String(index), name: 'Nile', detail: `#${index}` })) }

describe('one customer', () => {
  const about = (found: unknown, followUps: unknown = { total: 4 }) =>
    ask('platform.across.customer', {
      sentence: 'who is Nile?',
      otherwise: found,
      answers: { 'follow.list': followUps },
    })

  it('is summed up with their open follow-ups', async () => {
    const run = await about({ customer: nile })
    expect(run.reads).toEqual([
      ['aiAcross.customer', 'nile'],
      ['follow.list', { scope: 'mine', state: 'open', search: 'Nile', pageSize: 50 }],
    ])
    expect(run.params).toMatchObject({
      docketList: { names: ['D-1 — Luxor', 'D-2'] },
      invoices: 2,
      mail: { word: 'ai.across.mail.noAddress' },
      followUps: 4,
      next: { word: 'ai.across.next.askToPay' },
      about: ' I-1',
    })
  })

  it('has no count of follow-ups without a name, or when that read fails', async () => {
    const nameless = await about({ customer: {} })
    expect([nameless.reads.length, nameless.params?.followUps]).toEqual([1, '—'])
    expect((await about({ customer: nile }, new Error('down'))).params?.followUps).toBe('—')
  })

  it('is picked among those that can be read', async () => {
    expect((await about(among(null, nile))).choices).toEqual(['Nile · #1'])
  })
})

describe('a payment reminder', () => {
  const records = ['D-1 — EUR 10.00', 'I-1 — EUR 60.00', 'ai.write.remind.tillAccount — EUR 30.00']
  const subject = 'ai.write.remind.subject'
  const body = `ai.write.remind.body ${JSON.stringify({ name: 'Nile', records: `• ${records.join('\n• ')}`, totals: 'EUR 100.00' })}`
  const asking = { sentence: 'remind Nile to pay', otherwise: { customer: nile } }
  const mailFails = (status: number, message = 'no') => ({
    answers: { 'mail.readSettings': new VeltoApiError({ code: 'forbidden', status, message }) },
  })
  const unmailable = { ...nile, who: { name: 'Quiet' } }

  itPlans('platform.across.remind', {
    asking,
    reads: [['aiAcross.customer', 'nile'], ['mail.readSettings']],
    sends: { to: 'POST /mail/messages', body: { to: ['a@nile.test'], subject, body } },
    none: 'ai.write.record.none',
    refusals: {
      'when nobody is named': { sentence: 'send a reminder', slots: [slot('record', 'client:12')] },
      'a stranger': { otherwise: {} },
      'when nothing is owed': {
        otherwise: { customer: { owed: [eur(0)] } },
        ...mailFails(500),
        says: 'ai.write.remind.nothingOwed',
      },
      'without an address': { otherwise: { customer: unmailable }, says: 'ai.write.remind.noEmail' },
      'without a mailbox': { ...mailFails(403, 'mail.error.notConnected'), says: 'ai.write.remind.noMailbox' },
      'without Mail': { ...mailFails(404), says: 'ai.write.remind.noMail' },
      'while Mail is down': { ...mailFails(500), says: 'ai.write.remind.mailUnreadable' },
    },
  })

  it('prefers a reference to the sentence, and shows the whole e-mail', async () => {
    const run = await ask('platform.across.remind', { ...asking, slots: [slot('record', 'party:12ab-34')] })
    expect(run.reads[0]).toEqual(['aiAcross.customer', '', 'party:12ab-34'])
    expect(run.preview).toEqual([
      ['counterparty', 'Nile'],
      ['recipient', 'a@nile.test'],
      ['outstanding', eur(10_000)],
      ...records.map(record => ['document', record]),
      ['subject', subject],
      ['message', body],
    ])
  })

  itPlans('platform.across.remind', {
    asking: {
      ...asking,
      otherwise: among(nile, unmailable, { ...nile, who: { name: 'Nil SA', email: 'b@nil.test' }, language: 'fr' }),
      textIn: async language => language,
    },
    choices: ['Nile', 'Nil SA'],
    sends: { to: 'POST /mail/messages', body: { to: ['b@nil.test'], subject: 'fr', body: 'fr' } },
  })
})
