/*
 * Checks, across the areas, which arguments the assistant's intents send for given slots and that
 * changes wait for approval. A table of intents covers the reads, one case covers the turn of the
 * year, and a last table covers actions. All of them run through `ask`, which records the reads
 * and exposes the preview and the approval.
 */
import { expect, it } from 'vitest'
import type { SlotValue } from '../model/slots'
import { ask } from '../testing/executor'
import { code, period, slot, words } from '../testing/slots'

/**
 * Calls that take one day send only the start, `2025-05-03`; calls that take a range send both
 * ends.
 */
const MAY = period('2025-05-03', '2025-05-05')
/**
 * A period without an end counts as none. Put before `MAY` for the arrivals it still wins the
 * slot, so the call falls back to today, `2025-03-12`, and not to May.
 */
const HALF_A_PERIOD = slot('date_range', { from: '2025-05-03' })
/**
 * Expected seats are whole numbers from 1 to 1000: 2.7 becomes 2, 0.5 becomes 1 and 2500 becomes
 * 1000.
 */
const seats = (key: string, quantity: number) => [[{ kind: 'tier', key, quantity }]]

// The device's day is 12 March, UTC's the 11th.
it.each<[string, SlotValue[], unknown[]]>([
  ['hotel.arrivals.list', [], ['2025-03-12']],
  ['hotel.arrivals.list', [MAY], ['2025-05-03']],
  ['hotel.arrivals.list', [HALF_A_PERIOD, MAY], ['2025-03-12']],
  ['hotel.takings.byCurrency', [MAY], [{ start: '2025-05-03', end: '2025-05-05' }]],
  ['hotel.reservations.search', [code('R-1')], [{ search: '' }]],
  ['hotel.screen.packages', [words('spa')], []],
  ['pos.sales.list', [], [{}]],
  ['pos.sales.list', [words(' tea '), HALF_A_PERIOD], [{ search: 'tea', from: '2025-03-12', to: '2025-03-12' }]],
  ['pos.giftcards.balance', [words('card'), code('G-7 ')], ['G-7']],
  ['pos.screen.appointments', [MAY], ['2025-05-03']],
  ['pos.screen.appointments', [HALF_A_PERIOD], []],
  ['logistics.tracking.find', [slot('record', null, ' S-9 ')], ['S-9']],
  ['logistics.invoices.overdue', [words('Nile')], [{ status: 'overdue', search: 'Nile' }]],
  ['accounting.pnl.summary', [MAY], ['2025-05-03', '2025-05-05']],
  ['accounting.costcentres.profit', [], [{ from: '2025-03-01', to: '2025-03-12' }]],
  ['accounting.payroll.split', [], [{ month: '2025-02' }]],
  ['accounting.payroll.split', [MAY, slot('person', 'Mona', ' Mona ')], [{ month: '2025-05', employee: 'Mona' }]],
  ['materials.stock.expiring', [], [{ onOrBefore: '2025-04-11' }]],
  ['booking.calendar.week', [], [{ from: '2025-03-12', to: '2025-03-19' }]],
  ['taxoffice.desk.deadlinesOverdue', [], [{ today: '2025-03-12', from: '2025-03-12', to: '2025-03-12' }]],
  ['taxoffice.desk.deadlinesThisWeek', [], [{ today: '2025-03-12', from: '2025-03-12', to: '2025-03-18' }]],
  ['travel.transport.ordersUnconfirmed', [], [{ from: '2025-03-12', to: '2025-03-19', pageSize: 100 }]],
  ['travel.transport.uncovered', [], ['2025-03-13']],
  [
    'travel.travellers.find',
    [slot('person', ' '), slot('record', { text: ' Mona ' })],
    [{ search: 'Mona', pageSize: 10 }],
  ],
  ['travel.coaches.shared', [], [{ from: '2025-03-11', to: '2025-03-17' }]],
  ['hr.screen.contracts', [], [{ today: '2025-03-11' }]],
  ['hr.leave.whoIsOff', [], ['2025-03-11', '2025-03-11']],
  ['hr.leave.whoIsOff', [MAY], ['2025-05-03', '2025-05-05']],
  ['platform.reports.open', [words('sales')], ['sales', '', '', '']],
  ['platform.reports.open', [MAY], ['', '2025-05-03', '2025-05-05', '']],
  ['platform.billing.seatQuote', [words('PREMIUM seats'), slot('quantity', 2.7)], seats('premium', 2)],
  ['platform.billing.seatQuote', [words('premium or enterprise'), slot('quantity', 2500)], seats('enterprise', 1000)],
  ['platform.billing.seatQuote', [slot('quantity', 0.5)], seats('startup', 1)],
])('%s builds its arguments (row %#)', async (id, slots, args) => {
  const { reads } = await ask(id, { slots })
  // The first element of a read is the call's name, dropped here so only the arguments are
  // compared. Wrapping `args` in an array also demands exactly one read, and the strict comparison
  // tells a missing key from an undefined one.
  expect(reads.map(([, ...sent]) => sent)).toStrictEqual([args])
})

// Payroll defaults to the month before. Month 0 is January, so 15 January 2025 must step back over
// the year to `2024-12`.
it('asks in January for the payroll of the year before', async () => {
  const { reads } = await ask('accounting.payroll.split', { now: new Date(2025, 0, 15) })
  expect(reads).toEqual([['accounting.funds.payrollSplit', { month: '2024-12' }]])
})

// Each row gives the slot, the one preview line and the request after approval. A slash in `Q/7`
// must be escaped in the path, and the ticket text is stripped to its first 13 digits, dropping
// the final 9.
it.each([
  [
    'hotel.reservations.cancel',
    code('R-7'),
    ['cancelsBooking', 'R-7'],
    { to: 'POST /hotel/reservations/R-7/transition', body: { status: 'cancelled' } },
  ],
  [
    'bizsuite.quotations.send',
    code('Q/7'),
    ['marksQuotationSent', 'Q/7'],
    { to: 'POST /bizsuite/quotations/Q%2F7/send' },
  ],
  [
    'bizsuite.requisitions.request',
    words('Toner'),
    ['name', 'Toner'],
    { to: 'POST /bizsuite/requisitions', body: { lines: [{ description: 'Toner', quantity: 1 }] } },
  ],
  [
    'travel.tickets.refundReceived',
    slot('text', null, 'no. 077-2412 345678 9'),
    ['document', '0772412345678'],
    { to: 'POST /travel/ticket-refunds/received', body: { ticketNumber: '0772412345678', receivedOn: '2025-03-12' } },
  ],
])('%s sends nothing until it is approved', async (id, given, row, request) => {
  const run = await ask(id, { slots: [given] })
  // Preparing the action must not read anything either.
  expect(run.reads).toEqual([])
  expect(run.preview).toEqual([row])
  expect(await run.approve()).toEqual(request)
})
