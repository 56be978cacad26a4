// The answers that do more than pick members.

import { describe } from 'vitest'
import { type AnswerCase, each, eur, itAnswers, items, top } from '../testing/answers'

/**
 * Groups of cases, each an intent id, a server reply and the expected answer values. Odd replies
 * are the point: a total of '7' is text, so the two rows are counted; a title of 59 letters and an
 * emoji is cut before the emoji, as cutting at 60 would halve its surrogate pair; 12 rooms sold of
 * 10 gives 0 free, not -2. KWD 1234500 with precision 3 reads 1234.500, while a precision of -1
 * gives a dash. Payroll weights of 2 and 1 out of 3 give 66.7% and 33.3%, and a portion without a
 * weight 0%.
 */
const CASES: Record<string, AnswerCase[]> = {
  'counts and lists': [
    ['hotel.arrivals.list', [{}, {}], { total: 0 }],
    [
      'hotel.inhouse.list',
      { count: 3, items: [], rows: [{ number: ' ', title: ' T ', name: 'N' }] },
      { total: 3, ...top('T') },
    ],
    [
      'hotel.inhouse.list',
      { total: '7', items: [{ number: 42, code: 'C' }, { title: `${'x'.repeat(59)}😀` }] },
      { total: 2, ...top('C', 'x'.repeat(59)) },
    ],
  ],
  'hotel and till': [
    [
      'hotel.occupancy.summary',
      { roomsSold: 12, roomsAvailable: 10 },
      { free: 0, occupancy: { word: 'ai.answer.value.noSellableRooms' } },
    ],
    [
      'hotel.occupancy.summary',
      { roomsSold: 29, roomsAvailable: 40, occupancyPercent: 72.5, inHouseOverdue: 2 },
      { free: 11, occupancy: '72.5%', overdue: 2 },
    ],
    [
      'hotel.takings.byCurrency',
      {
        takingsByCurrency: [
          { currency: 'KWD', amount: 1234500, precision: 3, method: 'card' },
          { currency: 'EUR', amount: 5, method: 'cash' },
        ],
      },
      { lines: 'KWD 1234.500 (card) · EUR 0.05 (cash)' },
    ],
    [
      'hotel.takings.byCurrency',
      { takingsByCurrency: [{ ...eur(5), precision: -1, method: 'cash' }] },
      { lines: 'EUR — (cash)' },
    ],
    [
      'hotel.deskCurrencies.rates',
      {
        currencies: [
          { currency: 'USD', rate: '1.1' },
          { currency: 'GBP', rate: 2 },
        ],
      },
      { accepted: 'USD 1.1', missing: 'GBP' },
    ],
    [
      'hotel.outlets.openNow',
      [{ name: 'Bar' }, { name: 'Spa', isOpenNow: false, active: false }],
      { open: 1, openNames: 'Bar', closed: 0, closedNames: '—' },
    ],
    [
      'hotel.events.roomBlock',
      items({ name: 'Talk' }, { name: 'Gala', roomBlock: { roomsBlocked: 9 } }),
      { name: 'Gala', blocked: 9, pickedUp: 0 },
    ],
    [
      'hotel.wakeUp.tonight',
      items(...each('status', 'scheduled sent acknowledged failed cancelled')),
      { toRing: 2, done: 1, missed: 1 },
    ],
    [
      'pos.sync.waiting',
      { waitingTotal: 4, ...items({ reported: false }, {}, null) },
      { total: 4, tills: 3, unreported: 1 },
    ],
  ],
  'accounting and business suite': [
    [
      'accounting.pnl.summary',
      { totalRevenue: eur(9), netProfit: '4.00' },
      { revenue: eur(9), net: '4.00', expenses: null },
    ],
    [
      'accounting.costcentres.profit',
      { centres: [1, 4, -2, 3].map(amount => ({ name: `C${amount}`, netProfit: eur(amount) })) },
      top('C4', 'C3', 'C1'),
    ],
    ['accounting.cheques.maturity', { currency: 'EUR' }, { count: 0, amount: eur(0) }],
    ['accounting.invoices.figures', { currency: 'EUR', customersOweMinor: 5 }, { owe: eur(5), invoiced: null }],
    ['accounting.invoices.figures', { customersOweMinor: 5 }, { owe: null }],
    [
      'accounting.reports.saved',
      { reports: [{ name: 'A', dueFor: '2025-02' }, { name: 'B', dueFor: null }, { name: 'C' }] },
      { total: 1, ...top('A') },
    ],
    [
      'accounting.budgets.vsActual',
      {
        rows: [400, -900, 999].map(amount => ({
          name: `${amount}`,
          favourable: amount === 999,
          variance: eur(amount),
        })),
      },
      top('-900', '400'),
    ],
    ['accounting.locks.status', { sales: '2025-01-31', bank: null }, { total: 1, ...top('2025-01-31') }],
    [
      'accounting.reconciliation.open',
      items({ name: 'A' }, { name: 'B', completedAt: '2025-01-01' }, null),
      { total: 1, ...top('A') },
    ],
    ['accounting.renewals.upcoming', { totals: [eur(5)], answered: { declined: 2 } }, { amount: eur(5), declined: 2 }],
    ['accounting.renewals.upcoming', { totals: [eur(5), eur(6)] }, { amount: null }],
    [
      'accounting.payroll.split',
      {
        employees: [
          {
            name: 'Mona',
            totalWeight: 3,
            portions: [{ projectName: 'Wells', weight: 2 }, { fundCode: 'F1', weight: 1 }, {}],
          },
        ],
      },
      { total: 1, run: '—', ...top('Mona: Wells 66.7%, F1 33.3%, — 0%') },
    ],
    ['bizsuite.dashboard.queues', { queues: [{ key: 'subscriptionsDue', count: 3 }] }, { subscriptions: 3, quotes: 0 }],
  ],
  people: [
    [
      'hr.payroll.yearend',
      items({ applies: true, open: '2' }, { applies: true, open: 3 }, { applies: true, open: 'x' }, { open: 9 }),
      { total: 5 },
    ],
    [
      'hr.myleave.balance',
      {
        balances: [
          { leaveTypeName: 'Sick', remainingDays: 9, fullPayDaysLeft: 0, halfPayDaysLeft: 9, reducedPayPercent: 50 },
          { leaveTypeName: 'Annual', remainingDays: 0, fullPayDaysLeft: 1 },
          { leaveTypeName: 'Study' },
        ],
      },
      top('Sick: 9 (0 + 9 × 50%)', 'Annual: 0'),
    ],
    ...[true, false].map((showsType): AnswerCase => {
      // Approved leave for one person. The second entry below is spread from it and changes just
      // the id and the status, so the name cannot tell the two apart: only the status can keep the
      // pending one out. The case is built for showsType true and false from the same data, and
      // the AnswerCase return type keeps the array a tuple, which the surrounding list needs.
      const mona = { employeeId: '1', employeeName: 'Mona', leaveTypeName: 'Sick', status: 'approved' }
      // Two days hold three entries. Mona is approved on both, and the pending copy with id '2'
      // appears on the first. The expected total of 1 therefore proves two rules together: pending
      // leave is not counted, and somebody away for several days counts once. Counting approved
      // entries would give 2, and counting every entry 3.
      const days = [{ entries: [mona, { ...mona, employeeId: '2', status: 'pending' }] }, { entries: [mona] }]
      // The reply carries the leave type in both runs, yet the text may show it only when
      // showsType is true: 'Mona (Sick)' against plain 'Mona'. Why someone is away is private, so
      // the flag has to be obeyed even though the data is at hand. The start date becomes from,
      // and the absent end becomes a dash.
      return [
        'hr.leave.whoIsOff',
        { showsType, days, start: '2025-03-01' },
        { from: { date: '2025-03-01' }, to: '—', total: 1, ...top(showsType ? 'Mona (Sick)' : 'Mona') },
      ]
    }),
  ],
  travel: [
    [
      'travel.dockets.unpaidDeparting',
      {
        dockets: {
          attention: [
            { number: 'D-1', clientName: ' ', serviceDate: '2025-03-14', reasons: ['unpaid_departing'] },
            { number: 'D-2', reasons: ['late'] },
          ],
        },
      },
      { total: 1, ...top('D-1 — 2025-03-14') },
    ],
    [
      'travel.branches.summary',
      { branches: [{ name: 'Giza' }, { open: 9 }, { name: 'Luxor', open: 4 }] },
      { branches: 2, ...top('Luxor 4', 'Giza 0') },
    ],
    [
      'travel.services.vouchers',
      items({ docketNumber: 'D-1' }, { docketNumber: 'D-2', voucherKind: null }),
      { total: 1, ...top('D-1 · ') },
    ],
    [
      'travel.transport.ordersUnconfirmed',
      items({ number: 'T-1', status: 'sent' }, { number: 'T-2', status: 'confirmed' }),
      { total: 1, ...top('T-1') },
    ],
    [
      'travel.transport.uncovered',
      items(
        { docketNumber: 'D-1', startsAt: '2025-03-13T08:45:00Z', resources: each('role', 'guide') },
        { resources: each('role', 'driver') },
        { status: 'cancelled' },
      ),
      { total: 1, ...top('D-1 08:45') },
    ],
    ['travel.travellers.find', items({}, ...each('fullName', 'A B C D E')), { total: 6, ...top('A', 'B', 'C', 'D') }],
    ['travel.travellers.expiring', items({}), { total: 1, months: 6, ...top('') }],
    [
      'travel.connections.summary',
      {
        directory: [
          ...['A', '', 'B', 'C', 'D', 'E', 'F'].map(name => ({ name, state: 'connected' })),
          { state: 'ready' },
        ],
      },
      { total: 7, ready: 1, unavailable: 0, ...top(...'ABCDEF') },
    ],
    [
      'travel.coaches.shared',
      {
        total: 9,
        ...items({
          description: 'Airport',
          groups: [...each('docketNumber', 'D-1 D-2'), { docketNumber: 'D-3', status: 'withdrawn' }],
        }),
      },
      { total: 1, ...top('Airport · D-1 + D-2') },
    ],
  ],
  CRM: [
    ['crm.deals.stages', { total: 230, ...items({ stageName: 'Won' }) }, { total: 230, stages: null }],
    [
      'crm.deals.stages',
      { total: 4, ...items(...each('stageName', 'New constructor constructor'), {}) },
      {
        stages: {
          breakdown: [
            { label: 'New', count: 1 },
            { label: 'constructor', count: 2 },
          ],
        },
      },
    ],
    [
      'crm.duplicates.find',
      { strong: [null], suggested: [{ parties: each('name', 'A B C D E') }] },
      { total: 2, strong: 1, top: 'A / B / C / D' },
    ],
    [
      'crm.signatures.waiting',
      items({ title: 'A', waitingOn: 'Mona' }, {}, ...each('title', 'B C D E')),
      { count: 6, items: 'A (Mona); B; C; D' },
    ],
    [
      'crm.signatures.signed',
      { total: 9, ...items({ title: 'A', completedAt: '2025-03-01T10:00:00Z' }) },
      { total: 1, ...top('A · 2025-03-01') },
    ],
    [
      'crm.funnel.show',
      {
        stages: [
          { stage: 'unpaidInvoices', available: true, count: 0 },
          { stage: 'quotes', count: 4 },
        ],
      },
      { unpaid: 0, quotes: '—', projects: '—' },
    ],
    ['crm.leads.suggest', items({ name: 'A', email: 'a@x' }, { email: 'b@x' }, {}), { total: 3, top: 'A / b@x' }],
  ],
  'the other apps': [
    [
      'meetings.next.show',
      { total: 2, ...items({ busy: true, subject: 'Secret', startsAt: '2025-03-12T09:00:00Z' }) },
      { total: 2, subject: { busy: true }, when: { dateTime: '2025-03-12T09:00:00Z' } },
    ],
    ['office.storage.summary', { storage: { limit: null } }, { used: null, limit: { unlimited: true } }],
    ['office.storage.summary', { storage: {} }, { limit: null }],
    [
      'booking.day.plan',
      { todayPlan: { items: [1], gaps: [{ minutes: 30 }, {}, { minutes: 15 }] } },
      { today: 1, due: 0, free: 45, next: '—' },
    ],
    ['marketing.sending.status', { gateOpen: 1, senderReady: true, mailbox: { read: true } }, { passed: 2 }],
    [
      'materials.labels.missingBarcodes',
      items({ name: 'Tea', sku: 'T1' }, {}),
      { total: 2, ...top('Tea (T1)', ' ()') },
    ],
    [
      'mailbox.correspondents.search',
      [{ name: ' Mona ', address: 'm@x' }, { address: 'o@x' }, { name: 'Nobody' }],
      { total: 3, ...top('Mona <m@x>', 'o@x') },
    ],
    [
      'rental.dashboard.today',
      { dashboard: { overdue: { count: 1, items: each('renterName', 'Omar') } } },
      { overdue: 1, ...top('Omar') },
    ],
    [
      'taxoffice.desk.deadlinesOverdue',
      { rows: [{ severity: 'overdue', clientName: 'A', dueOn: '2025-03-01' }, { severity: 'Overdue' }] },
      { total: 1, ...top('A —  2025-03-01') },
    ],
    [
      'taxoffice.desk.waiting',
      {
        counts: { feeNotesDraft: 1, feeNotesNotInAccounting: 2 },
        waiting: {
          letters: [{ title: 'C' }, { clientName: 'A', title: 'Letter', since: '2025-02-01' }],
          uploads: [{ clientName: 'B', since: '2025-01-15' }],
        },
      },
      { fees: 3, ...top('B', 'A · Letter', 'C') },
    ],
  ],
}

// Every key of CASES becomes a describe block, and %s takes its name, so a new group needs no code
// here. The later groups keep further rules. A deal list with a total of 230 but one row gives no
// stage breakdown, since one page can't speak for all. A stage called 'constructor' must count as
// 2, which a tally on a plain object would get wrong through its inherited member. In the funnel a
// count of 0 stays 0, while a stage not marked available gives a dash. Booking gaps of 30, none
// and 15 minutes add up to 45.
describe.each(Object.entries(CASES))('%s', (_, cases) => itAnswers(cases))
