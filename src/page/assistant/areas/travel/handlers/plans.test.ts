/*
 * Exercises the travel plans from a typed sentence to the write that approval sends. Canned
 * answers replace the reads, and each run exposes the reads made, the choices, the preview and the
 * outcome. Many cases check that an incomplete or ambiguous request ends in nothing instead of a
 * write.
 */
import { describe, expect, it } from 'vitest'
import { eur } from '../../../testing/answers'
import { ask } from '../../../testing/executor'
import { code, period, words } from '../../../testing/slots'

const NO_PICK = { nothing: 'ai.write.pick.none' }

describe('confirming a supplier’s service', () => {
  // Ids are the lower-cased names, so the address in an approved request shows which service was
  // picked.
  const service = (docketNumber: string, supplierName: string) => ({
    docketId: docketNumber.toLowerCase(),
    lineId: supplierName.toLowerCase(),
    docketNumber,
    supplierName,
    description: 'Room',
  })
  // The board answers by state: D-2 awaits a reply, and the two D-1 services have not been
  // requested. Both states must be read to see all three.
  const board = ({ state }: { state: string }) => ({
    items: state === 'awaitingReply' ? [service('D-2', 'Nile')] : [service('D-1', 'Nile'), service('D-1', 'Delta')],
  })
  const confirm = (sentence: string) => ask('travel.services.confirm', { sentence, otherwise: board })

  it('records who confirmed, and under which number', async () => {
    // The docket is typed in lower case and the marker in capitals, so this also covers matching
    // without regard to case. D-1 has two services, and "nile" picks one of them.
    const run = await confirm('d-1 confirmed, nile ref HX/44 BY Mona Said. Thanks')
    expect(run.preview).toEqual([
      ['document', 'D-1'],
      ['counterparty', 'Nile'],
      ['title', 'Room'],
      ['name', 'Mona Said'],
      ['recordValue', 'HX/44'],
    ])
    expect(await run.approve()).toEqual({
      to: 'POST /travel/dockets/d-1/lines/nile/booking',
      body: { action: 'confirm', personName: 'Mona Said', confirmationNumber: 'HX/44' },
    })
  })

  // The first sentence has letters that grow when lower-cased, which would shift a cut made on a
  // lower-cased copy. The second has an empty "by" after a filled "von". In the third, the emoji
  // takes two code units after 119 letters and would be split at 120, so it is left out whole.
  it.each([
    ['D-2 İzmir İçin İyi onaylayan Ayşe', 'Ayşe'],
    ['D-2 von Jörg; stand by ', 'Jörg'],
    [`D-2 by ${'x'.repeat(119)}😀`, 'x'.repeat(119)],
  ])('finds the confirmer in "%s"', async (sentence, personName) => {
    // The strict comparison also fails on a confirmationNumber key that is present but undefined.
    expect((await (await confirm(sentence)).approve()).body).toStrictEqual({ action: 'confirm', personName })
  })

  // No docket is named, so the supplier alone selects. D-2 comes first because its state is read
  // first.
  it('offers a supplier’s services, the awaited ones first', async () => {
    expect((await confirm('Nile confirmed by Mona')).choices).toEqual(['D-2 · Nile · Room', 'D-1 · Nile · Room'])
  })

  // The three sentences fail for different reasons: the first is blank, the second names no
  // confirmer, and the third names neither a docket nor a supplier on the board.
  it.each([' ', 'D-2 is confirmed', 'D-9 confirmed by Mona'])('has nothing for "%s"', async sentence => {
    expect((await confirm(sentence)).outcome).toEqual(NO_PICK)
  })
})

it('reconfirms one of tomorrow’s transport orders', async () => {
  // T-0 has no id, so it must not appear among the choices.
  const items = [
    { number: 'T-0' },
    { id: 'a', number: 'T-1', supplierName: 'Bus' },
    { id: 'b', number: 'T-2', supplierName: 'Van' },
  ]
  const run = await ask('travel.transport.reconfirm', { otherwise: { items } })
  // Both ends of the period are the same day, so orders of other days are not requested.
  expect(run.reads[0]?.[1]).toEqual({ status: 'confirmed', from: '2025-03-13', to: '2025-03-13', pageSize: 50 })
  expect(run.choices).toEqual(['T-1 · Bus', 'T-2 · Van'])
  // The choice is counted from zero, so approve(1) takes T-2 and posts to the order with id b.
  expect(await run.approve(1)).toEqual({
    to: 'POST /travel/transport/orders/b/status',
    body: { status: 'reconfirmed' },
  })
  expect((await ask('travel.transport.reconfirm')).outcome).toEqual(NO_PICK)
})

describe('travellers', () => {
  // Ids follow the place in the list, so the first name gets t0 and the second t1.
  const book = (...names: string[]) => ({ items: names.map((fullName, place) => ({ id: `t${place}`, fullName })) })
  const otherwise = book('Mona Said', 'Omar Said', 'İnci Aziz')

  it('get a passport', async () => {
    const run = await ask('travel.travellers.addPassport', { sentence: 'Omar Said A1234567 2031-05-01', otherwise })
    // The passport number and the date are taken out of the sentence, and what remains becomes the
    // search.
    expect(run.reads[0]?.[1]).toEqual({ search: 'Omar Said', pageSize: 20 })
    expect(await run.approve()).toEqual({
      to: 'POST /travel/travellers/t1/papers',
      body: { kind: 'passport', number: 'A1234567', expiryDate: '2031-05-01' },
    })
  })

  // "said" fits two of the three travellers, so both are offered. The passport number is typed in
  // lower case and previewed in capitals.
  it('are offered by a part of their name, unless there are more than five', async () => {
    const asking = { sentence: 'passport a1234567', slots: [words('said'), period('2031-05-01')] }
    const run = await ask('travel.travellers.addPassport', { ...asking, otherwise })
    expect(run.choices).toEqual(['Mona Said', 'Omar Said'])
    expect(run.preview).toEqual([['document', 'A1234567']])
    // Spreading the string gives six letters and so six matching travellers, one more than may be
    // offered.
    const many = await ask('travel.travellers.addPassport', {
      ...asking,
      otherwise: book(...[...'ABCDEF'].map(first => `${first} Said`)),
    })
    expect(many.outcome).toEqual({ nothing: 'ai.write.travellerPassport.none' })
  })

  // The first sentence lacks a passport number and the second an expiry date. The empty reads show
  // that both are required before any traveller is looked up.
  it.each(['Omar Said 2031-05-01', 'Omar Said A1234567'])('get no passport from "%s"', async sentence => {
    const run = await ask('travel.travellers.addPassport', { sentence, otherwise })
    expect(run).toMatchObject({ reads: [], outcome: { nothing: 'ai.write.travellerPassport.none' } })
  })

  // The order of the sentence decides, not that of the list: İnci Aziz is t2 and receives the
  // link, although Mona Said comes first in the data. Typing "inci" must still find the dotted
  // capital.
  it('are linked, the companion on the one named first', async () => {
    const run = await ask('travel.travellers.linkCompanion', {
      sentence: 'inci aziz travels with Mona Said',
      otherwise,
    })
    expect(await run.approve()).toEqual({
      to: 'POST /travel/travellers/t2/people',
      body: { otherId: 't0', relation: 'other', travelsWith: true },
    })
  })

  // Lina is found by name but has no id to send, so no link is planned.
  it('are not linked when one came without its id', async () => {
    const otherwise = { items: [{ id: 't0', fullName: 'Mona' }, { fullName: 'Lina' }] }
    const { outcome } = await ask('travel.travellers.linkCompanion', { sentence: 'Mona and Lina', otherwise })
    expect(outcome).toEqual({ nothing: 'ai.write.travellerCompanion.none' })
  })

  // A link needs exactly two travellers; one name is too few and three are too many.
  it.each(['Mona Said', 'Mona Said, Omar Said and İnci Aziz'])('are not linked from "%s"', async sentence => {
    const { outcome } = await ask('travel.travellers.linkCompanion', { sentence, otherwise })
    expect(outcome).toEqual({ nothing: 'ai.write.travellerCompanion.none' })
  })
})

describe('a group’s final numbers', () => {
  const sheet = (quoteId: string, finalEditable = true) => ({ quoteId, number: `Q-${quoteId}`, finalEditable })
  // Three sheets narrow down to one: 10 is not editable, the recost of 11 fails, and 12 is left.
  // That is why the runs below give a preview at once instead of choices.
  const answers = {
    'travelCosting.sheet.sheets': { items: [sheet('10', false), sheet('11'), sheet('12')] },
    'travelCosting.sheet.recost': (id: string) =>
      id === '11' ? new Error('refused') : { result: { total: eur(900) } },
  }

  // The first case has a single room beside the adults. The second has Arabic-Indic digits and a
  // year that must be ignored. In the third, the children come before the adults and a number of
  // nights follows that must not replace the 14.
  it.each([
    ['Q-12 is final: 16 people, 1 single room', { adults: 16, children: 0, singles: 1 }],
    ['Q-12 في 2025 صاروا ١٦ شخصا و ٣ أطفال', { adults: 16, children: 3, singles: 0 }],
    ['Q-12: 2 Kinder und dazu 14 Erwachsene für 7 Nächte', { adults: 14, children: 2, singles: 0 }],
  ])('are saved from "%s", on the sheet that can be costed', async (sentence, party) => {
    const run = await ask('travel.costing.final', { sentence, answers })
    expect(run.reads[0]).toEqual(['travelCosting.sheet.sheets', { search: 'Q-12' }])
    expect(run.preview).toEqual([
      ['document', 'Q-12'],
      ['request', `${party.adults} + ${party.children} · ${party.singles}`],
      ['amount', eur(900)],
    ])
    // The saved party is the same one that was costed, so the previewed amount belongs to the
    // numbers sent.
    expect(await run.approve()).toEqual({ to: 'travelCosting.sheet.saveFinal', args: ['12', party] })
  })

  // The 2 is followed by "kids" and counts as children, which leaves the adults undefined.
  it('need the number of adults', async () => {
    expect((await ask('travel.costing.final', { sentence: 'Q-12 with 2 kids', answers })).outcome).toEqual(NO_PICK)
  })
})

it('fills only a programme that is empty, from services that give days', async () => {
  const days = [{ day: 1 }, { day: 2 }]
  // Each id is named after its case: "written" already has days, "bare" gets none from its
  // services, and "fresh" is empty and can be filled.
  const answers = {
    'travel.dockets.list': { items: ['written', 'bare', 'fresh'].map(id => ({ id, docketNumber: id })) },
    'travelProgrammes.docket.get': (id: string) => ({ days: id === 'written' ? days : [] }),
    'travelProgrammes.docket.fromServices': (id: string) => ({ days: id === 'bare' ? [] : days }),
  }
  const run = await ask('travel.programme.fill', { sentence: 'programme for D-1042', answers })
  expect(run.reads[0]?.[1]).toEqual({ search: 'D-1042', pageSize: 5 })
  expect(run.preview).toEqual([
    ['document', 'fresh'],
    ['listedOf', { listed: 2, of: 2 }],
  ])
  expect(await run.approve()).toEqual({ to: 'travelProgrammes.docket.save', args: ['fresh', { language: 'en', days }] })
  // The same reference in lower case is not recognised, so there is nothing to search for.
  expect((await ask('travel.programme.fill', { sentence: 'programme for d-1042', answers })).outcome).toEqual(NO_PICK)
})

describe('settling a guide’s advance', () => {
  // Both advances belong to docket D-10, so the docket number alone would not tell them apart. The
  // second has no amounts.
  const items = [
    {
      id: 'a',
      number: 'D-10-A1',
      docketNumber: 'D-10',
      supplierName: 'Hany Adel',
      spent: eur(80),
      returned: eur(20),
      paid: eur(0),
    },
    { id: 'b', number: 'D-10-A2', docketNumber: 'D-10', supplierName: 'Rana Fathy' },
  ]
  const settle = (sentence: string) => ask('travel.advances.settle', { sentence, otherwise: { items } })

  // One advance can be picked by its full number or by part of the supplier's name in lower case.
  it.each(['settle D-10-A1', 'settle with hany'])('from "%s"', async sentence => {
    const run = await settle(sentence)
    expect(run.preview).toEqual([
      ['document', 'D-10-A1'],
      ['counterparty', 'Hany Adel'],
      ['amount', eur(80)],
      ['outstanding', eur(20)],
    ])
    expect(await run.approve()).toEqual({ to: 'travelGuideAdvances.advances.settle', args: ['a', {}] })
  })

  // Without a name in the sentence both advances stay as choices; with no data there is nothing to
  // pick.
  it('offers all open ones when none is named, and nothing when none is open', async () => {
    expect((await settle('settle it')).choices).toEqual(['D-10-A1 · Hany Adel', 'D-10-A2 · Rana Fathy'])
    expect((await ask('travel.advances.settle')).outcome).toEqual(NO_PICK)
  })
})

// Q-070 begins with the same characters as Q-07, so a match by prefix would find two drafts. Lower
// case and the exclamation mark do not hinder the match.
it('approves the margin of the draft whose whole number is named', async () => {
  const otherwise = [
    { id: 'a', number: 'Q-07' },
    { id: 'b', number: 'Q-070' },
  ]
  const run = await ask('travel.quotes.approveMargin', { sentence: 'approve the margin on q-07!', otherwise })
  // The number came from the sentence and not from a slot, so no search is sent and the match is
  // made on the drafts returned.
  expect(run.reads[0]?.[1]).toEqual({ status: 'draft', pageSize: 100 })
  expect(run.preview).toEqual([
    ['document', 'Q-07'],
    ['counterparty', '—'],
    ['name', '—'],
  ])
  expect(await run.approve()).toEqual({ to: 'travelQuoteExtras.margin.approve', args: ['a'] })
  // The slot's Q-7 is not taken for Q-07: a leading zero makes it a different number.
  expect(
    (await ask('travel.quotes.approveMargin', { sentence: 'q-07', slots: [code('Q-7')], otherwise })).outcome,
  ).toEqual(NO_PICK)
})
