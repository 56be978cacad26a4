import { describe, expect, it, onTestFinished, vi } from 'vitest'
import { eur, itAnswers, items, top } from '../testing/answers'
import { ask } from '../testing/executor'
import { itPlans } from '../testing/plans'
import { slot, words } from '../testing/slots'

const six = <Entry>(build: (id: string) => Entry) => ['1', '2', '3', '4', '5', '6'].map(build)

describe('manufacturing', () => {
  const line = (lineId: string, quantity: number, scale: number, salesOrderNumber = 'SO-25-7') => ({
    lineId,
    salesOrderId: 'o7',
    salesOrderNumber,
    sku: lineId,
    suggested: { quantity, scale },
  })
  const lines = [
    line('a', 125, 1),
    line('b', 5, 2),
    line('c', 300, 2),
    line('d', 1.5, 0),
    line('e', 0, 0),
    line('f', 1, 0, 'SO-25'),
  ]
  const asking = (locations: object[]) => ({
    sentence: 'work orders for so-25-7, please',
    otherwise: { lines, locations },
  })
  const to = 'POST /manufacturing/production-plan/work-orders'
  const order = { salesOrderId: 'o7', lineIds: ['a', 'b', 'c', 'd'] }

  itPlans('manufacturing.planning.createWorkOrders', {
    asking: asking([{ id: 'w1' }, {}]),
    sends: { to, body: order },
    none: 'ai.write.planWorkOrders.none',
    refusals: {
      'another order': { sentence: 'SO-26' },
      'without a location': asking([]),
      'six locations': asking(six(id => ({ id }))),
    },
  })

  it('shows the quantities, and asks where to make them', async () => {
    const run = await ask(
      'manufacturing.planning.createWorkOrders',
      asking([
        { id: 'w1', name: 'North' },
        { id: 'w2', code: 'S' },
      ]),
    )
    expect(run.preview.map(([, value]) => value)).toEqual(['SO-25-7', 'a × 12.5', 'b × 0.05', 'c × 3', 'd × '])
    expect(run.choices).toEqual(['North', 'S'])
    expect(await run.approve(1)).toEqual({ to, body: { ...order, locationId: 'w2' } })
  })

  const day = (date: number, planned: number, posted: number) => ({ date: `2025-03-${date}`, planned, posted })
  itAnswers([
    [
      'manufacturing.planning.shortages',
      { rows: [{ short: true, sku: 'B1' }, { short: true, name: 'Nut', supplier: {} }, { name: 'Oil' }] },
      { total: 2, noSupplier: 1, ...top('B1', 'Nut') },
    ],
    [
      'manufacturing.schedule.behind',
      { businessDate: '2025-03-12', days: [day(10, 5, 2), day(11, 1, 9), day(12, 8, 1), day(13, 9, 0)] },
      { planned: 8, posted: 1, behind: 3 },
    ],
    [
      'manufacturing.shopfloor.summary',
      { runningNow: 2, scrapReported: 1, operators: [' ', 7, 'Ali'] },
      { date: null, running: 2, paused: 0, scrap: 1, operators: { names: ['Ali'] } },
    ],
  ])
})

describe('drivers', () => {
  const route = { id: 'r1', code: 'R-1', stops: [{ id: 's1', place: 'Port' }, { id: 's2' }] }
  const driver = { id: 'd1', name: 'Omar Said' }
  const suggesting = (...stopIds: unknown[]) => ({ answers: { 'logistics.planning.suggestedOrder': { stopIds } } })
  const ordering = {
    sentence: 'plan the route of Said',
    otherwise: items({ driver, route }, { driver: { name: 'Saida' }, route }),
    ...suggesting('s2', 's1'),
  }

  itPlans('logistics.routes.planToday', {
    asking: ordering,
    reads: [
      ['logistics.dispatch.board', { serviceDate: '2025-03-12' }],
      ['logistics.planning.suggestedOrder', 'r1'],
    ],
    sends: { to: 'POST /logistics/routes/r1/order', body: { stopIds: ['s2', 's1'] } },
    none: 'ai.write.routePlan.none',
    refusals: {
      'a released route': { otherwise: items({ driver, route: { ...route, released: true } }) },
      'an order that loses a stop': suggesting('s2'),
      'an order with a hole': suggesting('s2', 7),
      'six drivers of that name': { otherwise: items(...six(() => ({ driver, route }))) },
    },
  })

  it('shows the stops in their new order', async () => {
    const run = await ask('logistics.routes.planToday', ordering)
    expect(run.preview.map(([, value]) => value)).toEqual(['R-1', 'Omar Said', '1. s2', '2. Port'])
  })

  const figures = (more: object) => ({
    answers: { 'logistics.settlements.preview': { currency: 'EUR', earningsMinor: 70, ...more } },
  })
  itPlans('logistics.settlements.settleWeek', {
    // Monday on the device, still Sunday in UTC.
    asking: {
      now: new Date('2025-03-09T20:00:00Z'),
      slots: [words('oma')],
      otherwise: items(driver),
      ...figures({ codCollectedMinor: 500 }),
    },
    preview: {
      employee: 'Omar Said',
      startsOn: { date: '2025-03-03' },
      endsOn: { date: '2025-03-09' },
      outcome: 0,
      amount: eur(70),
      outstanding: eur(500),
    },
    sends: {
      to: 'POST /logistics/settlements',
      body: { driverId: 'd1', from: '2025-03-03', to: '2025-03-09', codHandedInMinor: 500 },
    },
    none: 'ai.write.settleDriver.none',
    refusals: {
      'a settled week': figures({ deliveries: 3, overlaps: 'ST-1' }),
      'an idle week': figures({}),
      'when nobody is named': { slots: [] },
    },
  })
})

describe('rental', () => {
  const assetTypes = [
    { id: 'van', code: 'V-1', name: 'Cargo van', billing_period: 'week' },
    { id: 'car', name: 'Car', billing_period: 'constructor' },
  ]
  const price = (sentence: string, count: number) =>
    ask('rental.bookings.price', {
      sentence,
      slots: [slot('quantity', count)],
      otherwise: { assetTypes, quote: { total: 900, currency: 'JOD', currencyPrecision: 3 } },
    })

  it.each([
    ['two cargo vans', 'van', '2025-03-26', 'week'],
    ['the v-1', 'van', '2025-03-26', 'week'],
    ['a car', 'car', '2025-03-14', 'day'],
  ])('prices %s from tomorrow at ten', async (sentence, assetTypeId, lastDay, unit) => {
    const run = await price(sentence, 2.9)
    expect(run.reads[1]).toEqual([
      'rental.bookings.quote',
      { assetTypeId, startsAt: '2025-03-12T21:00:00.000Z', endsAt: `${lastDay}T21:00:00.000Z` },
    ])
    expect(run.params).toMatchObject({
      count: 2,
      period: `ai.write.rentalPeriod.${unit}`,
      total: { amount: 900, currency: 'JOD', precision: 3 },
    })
  })

  it.each([
    ['a car', 0.5],
    ['a car', 1e15],
    ['a van', 1],
    ['a car or a cargo van', 1],
  ])('has no price for %s × %d', async (sentence, count) => {
    expect((await price(sentence, count)).outcome).toEqual({ nothing: 'ai.write.rentalPrice.none' })
  })

  const requests = [
    { id: 'q1', reference: 'RQ-1', contactName: 'Mona Ali' },
    { id: 'q2', reference: 'RQ-2', contactName: 'Mona Zaki', assetTypeName: 'Car', startsAt: '2025-04-01T08:00:00Z' },
  ]
  const sends = { to: 'rental.online.confirm', args: ['q2'] }
  itPlans('rental.requests.confirm', {
    asking: { sentence: 'confirm Mona Ali’s rq-2', otherwise: { requests } },
    reads: [['rental.online.requests', { status: 'requested' }]],
    preview: { document: 'RQ-2', counterparty: 'Mona Zaki', name: 'Car', startsOn: { date: '2025-04-01' } },
    sends,
    none: 'ai.write.rentalRequest.none',
    refusals: { 'when none is named': { sentence: 'confirm it' } },
  })
  itPlans('rental.requests.confirm', {
    asking: { sentence: 'confirm Mona', otherwise: { requests } },
    choices: ['RQ-1 · Mona Ali', 'RQ-2 · Mona Zaki'],
    sends,
  })

  it.each(['confirm RQ-7KIM', 'confirm RQ-7KİM', 'confirm Irmak'])(
    'finds the request of "%s" on a Turkish device',
    async sentence => {
      const { toLocaleLowerCase } = String.prototype
      const turkish = vi.spyOn(String.prototype, 'toLocaleLowerCase').mockImplementation(function (this: string) {
        return toLocaleLowerCase.call(this, 'tr')
      })
      onTestFinished(() => turkish.mockRestore())
      const otherwise = { requests: [{ id: 'q2', reference: 'RQ-7KIM', contactName: 'Irmak Kaya' }] }
      expect(await (await ask('rental.requests.confirm', { sentence, otherwise })).approve()).toEqual(sends)
    },
  )
})

describe('hotel', () => {
  const item = (name: string, sku: string, kind = 'hotel_stock') => ({
    name,
    sku,
    facet: { kind, sourceId: `h${sku}` },
  })
  const answers = {
    'materials.items': items(
      item('Bath towel', 'T1'),
      item('Soaps', 'S1'),
      item('Towel', 'T2', 'pos'),
      item('Hand towel', 'T3'),
    ),
    'hotel.rooms.list': items({ id: 'none' }, { id: 'r12', roomNumber: '12' }),
    'hotel.fnb.outlets': [{ id: 'o1', name: 'Pool Bar' }],
  }
  const using = (sentence: string) => ({ sentence, slots: [slot('quantity', 2)], answers })
  const adjusts = (sku: string, reason: string, where = {}) => ({
    to: `POST /hotel/stock/items/h${sku}/adjust`,
    body: { delta: -2, reason, ...where },
  })

  itPlans('hotel.stock.recordUse', {
    asking: using(' Bath towels, room 12 by the pool bar '),
    preview: { name: 'Bath towel', usedIn: '12', quantityUsed: 2 },
    sends: adjusts('T1', 'Bath towels, room 12 by the pool bar', { roomId: 'r12' }),
    none: 'ai.write.stockUse.none',
    refusals: { 'without a quantity': { slots: [slot('quantity', 0)] }, 'half a name': { sentence: 'towel' } },
  })
  itPlans('hotel.stock.recordUse', {
    asking: using('t1 and soap at the pool bar'),
    choices: ['Bath towel (T1)', 'Soaps (S1)'],
    preview: { usedIn: 'Pool Bar', quantityUsed: 2 },
    sends: adjusts('S1', 't1 and soap at the pool bar', { outletId: 'o1' }),
  })
  const long = 't3 '.padEnd(254, 'x')
  itPlans('hotel.stock.recordUse', {
    asking: using(`${long}😀`),
    preview: { name: 'Hand towel', usedIn: 'ai.write.stockUse.hotel', quantityUsed: 2 },
    sends: adjusts('T3', long),
  })

  const unreached = [{ reservationId: 'v2', guestName: 'Bo' }, { willSend: true }]
  itPlans('hotel.arrivals.whatsapp', {
    asking: { otherwise: items({ willSend: true, reservationId: 'v1', guestName: 'Ana' }, ...unreached) },
    preview: { startsOn: { date: '2025-03-13' }, listedOf: { listed: 1, of: 3 }, name: 'Ana' },
    sends: {
      to: 'POST /hotel/guest-messages/arrivals/send',
      body: { kind: 'pre_arrival', date: '2025-03-13', reservationIds: ['v1'] },
    },
    none: 'ai.write.hotelArrivals.none',
    refusals: { 'when nobody can be reached': { otherwise: items(...unreached) } },
  })
})

describe('contacts', () => {
  const otherwise = items(
    { id: 'p1', name: 'Nile', parentName: 'Group' },
    { id: 'p2', name: 'Nile', email: 'a@nile.test' },
  )

  itPlans('crm.parties.remove', {
    asking: { sentence: 'remove Nile', otherwise },
    choices: ['Nile · Group', 'Nile · a@nile.test'],
    sends: { to: 'DELETE /crm/parties/p2' },
    none: 'ai.write.pick.none',
    refusals: {
      'when nobody is named': { sentence: 'remove Delta' },
      'a contact that came without its id': { otherwise: items({ name: 'Nile' }) },
    },
  })

  itPlans('crm.parties.role', {
    asking: { sentence: 'our customer a@nile.test is a supplier too', otherwise },
    preview: { name: 'Nile', outcome: 'ai.write.contactRole.vendor' },
    sends: { to: 'POST /crm/parties/p2/roles', body: { role: 'vendor' } },
    refusals: { 'without a role': { sentence: 'promote Nile', says: 'ai.write.contactRole.none' } },
  })
})
