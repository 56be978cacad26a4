/*
 * Runs the travel lookups through the test executor with canned read results, then checks the
 * requests sent and the parameters returned. Where both matter, the request is checked as well as
 * the answer, so a wrong filter cannot hide behind fixed data.
 */
import { expect, it } from 'vitest'
import { ask } from '../../../testing/executor'
import { words } from '../../../testing/slots'

const NO_RECORD = { nothing: 'ai.write.record.none' }

it('lists a quotation’s prices by group size', async () => {
  const price = (amount: number, precision: number) => ({ amount, currency: 'EUR', precision })
  // The rows cover a closed range with a padded amount, an open range with a negative one, an
  // invalid precision that becomes a dash, and a missing price.
  const grid = [
    { min: 2, max: 9, perPerson: price(5, 2) },
    { min: 10, perPerson: price(-7, 0) },
    { perPerson: price(1, 2.5) },
    { min: 30 },
  ]
  const { params } = await ask('travel.costing.prices', { otherwise: { items: [{ number: 'Q-12', grid }] } })
  expect(params).toEqual({
    number: 'Q-12',
    total: 4,
    top: { names: ['2-9: 0.05 EUR', '10+: -7 EUR', '0+: —', '30+: '] },
  })
})

// D-2 is left out as completed and the empty row for having no name, so the total is 1. "delta"
// fits no client and ends in nothing found.
it('names a client’s open dockets, and offers no stranger', async () => {
  const answers = {
    'travel.clients.list': [{ id: 'c', name: 'Nile Club' }],
    'travel.dockets.list': [{ docketNumber: 'D-1', title: 'Aswan' }, { docketNumber: 'D-2', status: 'completed' }, {}],
  }
  const run = await ask('travel.files.forContact', { sentence: 'files of nile', answers })
  expect(run.reads[1]).toEqual(['travel.dockets.list', { clientId: 'c', pageSize: 50 }])
  expect(run.params).toEqual({ name: 'Nile Club', total: 1, top: { names: ['D-1 · Aswan'] } })
  expect((await ask('travel.files.forContact', { sentence: 'files of delta', answers })).outcome).toEqual(NO_RECORD)
})

// The last sentence names no kind, so the "guides" slot decides; in the others the sentence wins
// over that slot. "a shop-hotel" contains two kinds and resolves to shop.
it.each([
  ['our Hotels', 'hotel'],
  ['a shop-hotel', 'shop'],
  ['أرني بالفنادق', 'hotel'],
  ['list ground operators', 'dmc'],
  ['liste d’assureurs', 'insurance'],
  ['our other suppliers', 'guide'],
])('takes "%s" for suppliers of the kind %s, before it looks at the slot', async (sentence, kind) => {
  // B has no type and is kept, while C has a different one and is dropped, which makes the total
  // 2.
  const otherwise = [{ name: 'A', code: '1', supplierType: kind }, { name: 'B' }, { name: 'C', supplierType: 'visa' }]
  const run = await ask('travel.suppliers.byKind', { sentence, slots: [words('guides')], otherwise })
  expect(run.reads[0]?.[1]).toEqual({ supplierType: kind, pageSize: 100 })
  expect(run.params).toEqual({
    kind: { word: `travel.suppliers.type.${kind}` },
    total: 2,
    top: { names: ['A · 1', 'B'] },
  })
})
