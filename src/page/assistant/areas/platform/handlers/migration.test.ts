/*
 * Runs the three migration intents through `ask` against canned answers for the package list and
 * for one package. Lookups are checked by their params, approvals by their choices, their preview
 * and the request that approving sends. The tests share one plan whose sections differ in the
 * fields that decide whether a section can be approved.
 */
import { expect, it } from 'vitest'
import { ask } from '../../../testing/executor'

/**
 * `more` is spread last so that it can override a default such as `confirmed`. `counts` leaves out
 * `matched`, which is why the tests expect `=0`.
 */
const section = (entity: string, more = {}) => ({
  entity,
  tableName: `${entity}.csv`,
  tableId: `t-${entity}`,
  state: 'ready',
  confirmed: true,
  counts: { created: 3, refused: 1 },
  ...more,
})

/**
 * The first package has ended and the second has no status, so p1 is the open one. Of its four
 * sections only customer and stock_on_hand can be approved.
 */
const answers = {
  'migration.packages.list': { items: [{ id: 'old', status: 'finished' }, { id: 'p1' }] },
  'migration.packages.get': (id: string) => ({
    id,
    title: 'Old till',
    files: [{}],
    tables: [{ tableName: 'a', entity: 'customer', rowCount: 4, confirmed: true }, { tableName: 'b' }],
    plan: {
      sections: [
        section('customer'),
        section('stock_on_hand'),
        section('supplier', { done: true }),
        section('employee', { confirmed: false }),
      ],
      notYet: [{ tableName: 'b', entity: 'invoice' }],
    },
  }),
}

const NOTHING = { nothing: 'ai.write.migration.none' }
const approve = (sentence: string) => ask('platform.migration.approve', { sentence, answers })

it('tells what the open upload holds, and what its plan would do', async () => {
  expect((await ask('platform.migration.status', { answers })).params).toEqual({
    title: 'Old till',
    files: 1,
    tables: 2,
    recognised: 1,
    confirmed: 1,
    top: { names: ['a: customer (4)', 'b: ? (0)'] },
  })
  // Four sections with 3 created and 1 refused add up to 12 and 4, whether or not they can be
  // approved. Name 4 is the first `notYet` table, since the sections come before it.
  const { params } = await ask('platform.migration.plan', { answers })
  expect(params).toMatchObject({ created: 12, matched: 0, refused: 4, notYet: 1 })
  expect(params).toHaveProperty('top.names.0', 'customer: +3 / =0 / ✗1')
  expect(params).toHaveProperty('top.names.4', 'b: invoice')
})

it('approves the section of the kind that the sentence names', async () => {
  const run = await approve('Approve the stocked items')
  expect(run.preview).toEqual([
    ['title', 'Old till'],
    ['recordType', 'stock_on_hand'],
    ['recordName', 'stock_on_hand.csv'],
    ['recordValue', '+3 / =0 / ✗1'],
  ])
  expect(await run.approve()).toEqual({
    to: 'POST /migration/packages/p1/approve',
    body: { tableId: 't-stock_on_hand', whole: true },
  })
})

it('offers every ready section when no kind is named', async () => {
  const run = await approve('approve it')
  expect(run.choices).toEqual(['customer — customer.csv', 'stock_on_hand — stock_on_hand.csv'])
  expect(run.preview).toEqual([['title', 'Old till']])
})

// A sentence that names a kind without an approvable section must not fall back to offering the
// other sections.
it.each(['Lieferanten freigeben', 'approve the staff'])(
  'has nothing for "%s": done, or not confirmed',
  async sentence => {
    expect((await approve(sentence)).outcome).toEqual(NOTHING)
  },
)

// The empty entry has no ended status, so it is the first open package, and it has no id to read
// by. The handler stops there and does not go on to p1.
it('looks no further than the first open package', async () => {
  const run = await ask('platform.migration.status', {
    answers: { ...answers, 'migration.packages.list': { items: [{}, { id: 'p1' }] } },
  })
  expect(run.outcome).toEqual(NOTHING)
})
