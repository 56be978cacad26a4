/*
 * Checks the assistant's finance handlers by running them against made-up server answers and
 * comparing the reads, preview and write they produce. In an itPlans case, `asking` sets up the
 * question and its data, `answers` serves the reads it names and `otherwise` the remaining ones.
 * Each entry under `refusals` changes part of that setup and should end in the `none` message, or
 * in its own `says` when it has one. Fixtures often put a row that must be passed over ahead of
 * the right one, so their order is part of the test.
 */
import { describe, expect, it } from 'vitest'
import { eur, itAnswers, items, top } from '../testing/answers'
import { ask } from '../testing/executor'
import { itPlans } from '../testing/plans'
import { code, words } from '../testing/slots'

describe('overdue invoices', () => {
  // The party id is built from the invoice id, so the expected customer read 'p3' proves that the
  // customer came from invoice 3.
  const late = (id: string, outstandingMinor: number, daysOverdue: number) => ({
    id,
    number: `INV-${id}`,
    partyId: `p${id}`,
    outstandingMinor,
    daysOverdue,
    currency: 'EUR',
  })
  // The 'current' bucket has the largest sum but is not late, so it must stay out. The '31-60'
  // bucket has no count, so its usable rows are counted instead; row 5 drops out for its negative
  // amount. That gives 2 + 2 = 4 rows listed, of 4 + 2 = 6 invoices, with 700 + 1000 = 1700
  // outstanding.
  const ageing = {
    currency: 'EUR',
    buckets: [
      { bucket: 'current', count: 9, totalMinor: 9000, rows: [late('0', 9000, 0)] },
      { bucket: '1-30', count: 4, totalMinor: 700, rows: [late('1', 100, 3), late('2', 500, 5)] },
      { bucket: '31-60', totalMinor: 1000, rows: [late('3', 500, 40), late('4', 500, 40), late('5', -5, 50)] },
    ],
  }
  // The test's text function returns the key followed by its parameters as JSON, so this also
  // checks which invoice number was passed.
  const subject = 'ai.write.chase.subject {"number":"INV-3"}'

  // Invoices 2, 3 and 4 all owe 500. Days overdue settle it, 40 against 5, and 3 beats 4 because
  // it is listed first. The customer name arrives with spaces around it and has to be trimmed in
  // both the preview and the body.
  itPlans('follow.chase.invoice', {
    asking: { answers: { 'accounting.reports.arAgeing': ageing, 'accounting.customers.get': { name: ' Nile ' } } },
    reads: [
      ['accounting.reports.arAgeing', {}],
      ['accounting.customers.get', 'p3'],
    ],
    preview: {
      subject,
      counterparty: 'Nile',
      invoice: 'INV-3',
      outstanding: eur(500),
      daysOverdue: 40,
      listedOf: { listed: 4, of: 6 },
    },
    sends: {
      to: 'POST /follow/follow-ups',
      body: {
        subject,
        counterpartyName: 'Nile',
        counterpartyKind: 'customer',
        counterpartyPartyId: 'p3',
        about: { app: 'accounting', type: 'invoice', id: '3', label: 'INV-3' },
      },
    },
    none: 'ai.write.chase.none',
    refusals: {
      'when nothing is late': { answers: { 'accounting.reports.arAgeing': { buckets: ageing.buckets.slice(0, 1) } } },
      'a customer without a name': { answers: { 'accounting.customers.get': { name: ' ' } } },
    },
  })

  // INV-2 leads here although the chase above picks INV-3: this list orders by amount and leaves
  // equal amounts in report order, without looking at the days overdue.
  itAnswers([
    [
      'accounting.receivables.overdue',
      ageing,
      { count: 6, amount: eur(1700), ...top('INV-2', 'INV-3', 'INV-4', 'INV-1') },
    ],
    ['accounting.payables.overdue', { ...ageing, currency: '' }, { count: 6, amount: null }],
  ])
})

describe('sending a document', () => {
  const document = { id: 'd7', number: 'DOC-7', customerId: 'c1', customerName: 'Nile', amount: eur(1) }
  // DOC-70 comes first and contains the text DOC-7, so a match on part of a number would pick the
  // wrong document. The overrides in `more` reach the second row, DOC-7, and leave the first as it
  // is.
  const listed = (more = {}) => items({ ...document, id: 'd70', number: 'DOC-70' }, { ...document, ...more })
  const customer = (email: string, name?: string) => ({ 'accounting.customers.get': { email, name } })

  // The number is matched whole but without regard to case: 'doc-7' finds DOC-7, while 'DOC' finds
  // nothing. The preview prefers the customer record's name, Nile Ltd, to the one on the invoice,
  // and the outstanding 50 to the full amount of 1. The address is trimmed before it is shown and
  // sent.
  itPlans('accounting.invoices.email', {
    asking: {
      slots: [code('doc-7')],
      otherwise: listed({ amountOutstanding: eur(50) }),
      answers: customer(' a@nile.test ', 'Nile Ltd'),
    },
    reads: [
      ['accounting.invoices.list', { search: 'doc-7', pageSize: 10 }],
      ['accounting.customers.get', 'c1'],
    ],
    preview: { invoice: 'DOC-7', counterparty: 'Nile Ltd', outstanding: eur(50), recipient: 'a@nile.test' },
    sends: { to: 'POST /accounting/invoices/d7/email', body: { to: 'a@nile.test' } },
    none: 'ai.write.invoiceEmail.none',
    refusals: {
      'a number in the sentence alone': { slots: [], sentence: 'send DOC-7' },
      'a part of a number': { slots: [code('DOC')] },
      'a void invoice': { otherwise: listed({ status: 'void' }) },
      'a customer without an address': { answers: customer(' ') },
    },
  })

  // Unlike an invoice, a void receipt can still be sent. The amount shown is the original 9 from
  // before conversion, not the 1 on the row, and the name falls back to the row's customerName
  // because the customer record has none.
  itPlans('accounting.receipts.email', {
    asking: {
      slots: [words('DOC-7')],
      otherwise: listed({ status: 'void', convertedAmount: { original: eur(9) } }),
      answers: customer('a@nile.test'),
    },
    preview: { document: 'DOC-7', counterparty: 'Nile', amount: eur(9), recipient: 'a@nile.test' },
    sends: { to: 'POST /accounting/receipts/d7/email', body: { to: 'a@nile.test' } },
    none: 'ai.write.receiptEmail.none',
    refusals: { 'a receipt of no customer': { otherwise: listed({ customerId: '' }) } },
  })

  // Makes the reach check fail with the given reason while the document itself is still found.
  const unreachable = (reason: string) => ({ answers: { 'whatsapp.documents.reach': { ok: false, reason } } })

  // The second column is the type the reach check expects. It differs from the kind for quotes
  // alone, which are called 'quotation' there.
  describe.each([
    ['invoice', 'invoice'],
    ['quote', 'quotation'],
    ['receipt', 'receipt'],
  ])('%s on WhatsApp', (kind, type) => {
    // Here the number may come from the sentence, which the email plan above refuses. The reason
    // 'constructor' is a name that plain objects inherit, so a careless lookup of known reasons
    // would find something for it; the general message is expected instead.
    itPlans(`accounting.${kind}s.whatsapp`, {
      asking: { sentence: 'WhatsApp Nile DOC-7 now', otherwise: listed() },
      reads: [
        [`accounting.${kind}s.list`, { search: 'doc-7', pageSize: 10 }],
        ['whatsapp.documents.reach', { type, id: 'd7' }],
      ],
      preview: { document: 'DOC-7', counterparty: 'Nile', channel: 'ai.write.channel.whatsapp' },
      sends: { to: `whatsapp.documents.${kind}`, args: ['d7'] },
      none: `ai.write.${kind}Whatsapp.notFound`,
      refusals: {
        'a sentence without a number': { sentence: 'WhatsApp Nile' },
        'a draft': { otherwise: listed({ status: 'draft' }) },
        'without consent': { ...unreachable('noConsent'), says: 'whatsapp.error.noConsent' },
        'for an unknown reason': { ...unreachable('constructor'), says: 'whatsapp.error.documentNotConnected' },
      },
    })
  })
})

describe('bank matches', () => {
  // The statement without a completion date is the open one, so the writes below must go to s1
  // although s0 is listed first.
  const statements = items({ id: 's0', completedAt: '2025-01-31' }, { id: 's1', completedAt: null })
  const proposing = (...rows: object[]) => ({ answers: { 'accounting.bankImport.proposals': items(...rows) } })
  // A proposal that books the line to an account; the id to send is in `suggestion.accountId`, and
  // the code and name make up the text shown.
  const fee = {
    tier: 'account',
    statementLineId: 'l1',
    date: '2025-03-01',
    description: 'Fee',
    amount: eur(-300),
    suggestion: { accountId: 'a1', code: '6100', name: 'Bank fees' },
  }
  // One candidate has a number and a party, the other just a label, which covers both ways of
  // naming a choice.
  const candidates = [
    { kind: 'invoice', id: 'i1', number: 'INV-1', partyName: 'Nile' },
    { kind: 'bill', id: 'b1', label: 'Rent' },
  ]

  // Of the four proposals the two copies of `fee` count, hence 1 listed of 2. The 'exact' and
  // 'none' rows are passed over.
  itPlans('accounting.bankmatch.accept', {
    asking: { otherwise: statements, ...proposing({ tier: 'exact' }, { ...fee, tier: 'none' }, fee, fee) },
    preview: {
      statementLine: '2025-03-01 · Fee',
      amount: eur(-300),
      listedOf: { listed: 1, of: 2 },
      match: 'ai.write.bankMatch.account {"account":"6100 Bank fees"}',
    },
    sends: {
      to: 'POST /accounting/reconciliations/s1/confirm',
      body: { statementLineId: 'l1', kind: 'account', id: 'a1' },
    },
    none: 'ai.write.bankMatch.none',
    refusals: {
      'without an open statement': { otherwise: items(statements.items[0]) },
      'without a proposal': proposing(),
      'a suggestion of no account': proposing({ ...fee, suggestion: {} }),
      'a line that came without its id': proposing({ ...fee, statementLineId: null }),
    },
  })

  // The party proposal is taken although the fee comes first, and its two candidates become the
  // choices. The expected write is that of the second choice, so the bill's kind and id must
  // travel with it.
  itPlans('accounting.bankmatch.accept', {
    asking: { otherwise: statements, ...proposing(fee, { tier: 'party', statementLineId: 'l2', candidates }) },
    choices: ['INV-1 · Nile', 'Rent'],
    sends: {
      to: 'POST /accounting/reconciliations/s1/confirm',
      body: { statementLineId: 'l2', kind: 'bill', id: 'b1' },
    },
  })
})

describe('contracts and subscriptions', () => {
  const contract = { id: 'k1', reference: 'CT-1', customerName: 'Nile', endsOn: '2025-06-30' }
  // The ended contract k0 belongs to the same customer and comes first, yet the path must carry
  // k1. With k0 set aside a single match is left, so nothing has to be chosen.
  itPlans('accounting.renewals.remind', {
    asking: { sentence: 'renew Nile', otherwise: items({ ...contract, id: 'k0', status: 'ended' }, contract) },
    preview: { contract: 'CT-1', counterparty: 'Nile', endsOn: { date: '2025-06-30' } },
    sends: { to: 'POST /accounting/recurring/contracts/k1/renewal/issue' },
    none: 'ai.write.pick.none',
    refusals: { 'a cancelled contract': { otherwise: items({ ...contract, status: 'cancelled' }) } },
  })

  // Both subscriptions have the same customer name, so the reference is what tells them apart in
  // the choices.
  const subscriptions = items(
    ...['s1', 's2'].map(id => ({ id, customerName: 'Nile', customerReference: id, status: 'active' })),
  )
  const next = { available: true, amount: eur(900), periodOn: '2025-04-01', periodEnd: '2025-04-30' }
  // The plan may be a fixed answer or a function of the subscription id, which lets a test make
  // one of them chargeable and the other not.
  const charging = (plan: unknown) => ({ answers: { 'recurringRenewals.chargePaidAheadPlan': plan } })
  const amount = { amount: 900, currency: 'EUR' }

  // Both subscriptions match Nile, but s1 alone has a period to charge, so it is planned without a
  // question. 'CASH.' must be recognised despite its capitals and the full stop.
  itPlans('bizsuite.subscriptions.paidAhead', {
    asking: {
      sentence: 'Nile paid ahead, CASH.',
      otherwise: subscriptions,
      ...charging((id: string) => ({ ...next, available: id === 's1' })),
    },
    preview: {
      counterparty: 'Nile',
      startsOn: { date: '2025-04-01' },
      endsOn: { date: '2025-04-30' },
      amount: eur(900),
      paidBy: 'ai.write.paidAhead.cash',
    },
    sends: { to: 'POST /bizsuite/subscriptions/s1/paid-ahead', body: { amount, method: 'cash' } },
    none: 'ai.write.paidAhead.none',
    refusals: {
      'a period that costs nothing': charging({ ...next, amount: eur(0) }),
      'a paused subscription': { otherwise: items({ id: 's1', customerName: 'Nile', status: 'paused' }) },
    },
  })

  // 'cashier' must not be read as 'cash', so the method stays at bank_transfer. Both subscriptions
  // can be charged this time, which brings up the choice; the write expected is for s2.
  itPlans('bizsuite.subscriptions.paidAhead', {
    asking: { sentence: 'Nile paid the cashier', otherwise: subscriptions, ...charging(next) },
    choices: ['Nile · s1', 'Nile · s2'],
    sends: { to: 'POST /bizsuite/subscriptions/s2/paid-ahead', body: { amount, method: 'bank_transfer' } },
  })

  // Q-0 has no party name and so cannot match Nile. A reason of blanks counts as none given, and
  // the missing name of who rejected it comes back as null.
  it('says why a quotation was rejected', async () => {
    const rejected = {
      number: 'Q-1',
      partyName: 'Nile',
      rejection: { reason: ' ', rejectedAt: '2025-03-01T10:00:00Z' },
    }
    const run = await ask('bizsuite.quotations.whyrejected', {
      slots: [words('Nile')],
      otherwise: items({ number: 'Q-0' }, rejected),
    })
    expect(run.requests).toEqual([expect.stringContaining('status=rejected')])
    expect(run.params).toEqual({
      number: 'Q-1',
      customer: 'Nile',
      reason: 'ai.write.quoteRejected.noReason',
      by: null,
      on: { dateTime: '2025-03-01T10:00:00Z' },
    })
  })
})

describe('closing a period', () => {
  const open = (id: string, startDate: string, endDate: string) => ({
    id,
    name: id,
    status: 'open',
    startDate,
    endDate,
  })
  // The three periods follow each other without a gap, and the plan below has to settle on 'mar'.
  // The executor's current day must therefore lie from 12 to 31 March.
  const periods = [
    open('feb', '2025-02-01', '2025-03-11'),
    open('mar', '2025-03-12', '2025-03-31'),
    open('apr', '2025-04-01', '2025-04-30'),
  ]
  // No documents entry is given, so the checklist answer must report 0 for it rather than fail.
  const checklist = {
    unpostedDepreciation: [
      { assetId: 'a1', name: 'Van', months: 1 },
      { assetId: 'a2', name: 'Oven', months: 3 },
    ],
    unreconciledBankAccounts: [{ code: '1010', name: 'Bank' }],
    draftJournals: 4,
  }
  const asking = (list: unknown[]) => ({ otherwise: checklist, answers: { 'accounting.periods.list': list } })

  // Oven is chosen over Van because it is 3 months behind against 1. The month sent, '2025-03', is
  // cut from the period's end date; an end date of just '2025' has no month to give, so the plan
  // is refused.
  itPlans('accounting.depreciation.catchUp', {
    asking: asking(periods),
    preview: { name: 'Oven', endsOn: { date: '2025-03-31' }, listedOf: { listed: 1, of: 2 } },
    sends: { to: 'POST /accounting/fixed-assets/a2/depreciate-through', body: { through: '2025-03' } },
    none: 'ai.write.depreciation.none',
    refusals: {
      'when nothing is behind': { otherwise: {} },
      'a period without a last month': asking([open('odd', '', '2025')]),
      'without an open period': {
        ...asking([{ ...periods[1], status: 'closed' }]),
        says: 'ai.write.periodChecklist.none',
      },
    },
  })

  // The months add up to 1 + 3 = 4, and the assets keep the order of the checklist instead of
  // being ranked.
  it.each([
    ['accounting.depreciation.behind', { total: 2, months: 4, ...top('Van (1)', 'Oven (3)') }],
    [
      'accounting.periods.checklist',
      { depreciation: 2, banks: 1, drafts: 4, documents: 0, ...top('Van', 'Oven', '1010 Bank') },
    ],
  ])('%s takes the last open period when none holds today', async (id, params) => {
    // April is passed before February, so taking the last element of the list would give 'feb';
    // the period has to be found by its dates.
    expect((await ask(id, asking([periods[2], periods[0]]))).params).toEqual({ period: 'apr', ...params })
  })
})
