/*
 * Exercises the agent's tool path from raw arguments to cut result. The first suite checks
 * refusals through `checkToolArgs` and cleaned output through `requireToolArgs`. The second runs
 * handlers through `runTool` and compares requests, reads and outcome, then tests `applyLimit` on
 * its own.
 */
import { VeltoApiError } from '@velto/api-client'
import { describe, expect, it } from 'vitest'
import { ToolHandlers, AgentToolHandlers } from '../registry'
import { runTool } from '../testing/executor'
import { checkToolArgs } from './check-args'
import { applyLimit } from './runners'
import { TOOL_SCHEMAS } from './schemas'
import { requireToolArgs } from './tools'

const SEARCH = 'crm.parties.search'
const INVOICE = 'accounting.invoices.create'
const APPOINTMENT = 'booking.appointments.create'

describe('an agent’s arguments', () => {
  // Each row expects one problem, even where several apply. `{ zone: null, area: 1 }` also lacks
  // `query`, yet the answer is `unknown` at `zone`: unknown keys come before missing ones, and
  // null doesn't excuse them. For `limit`, 0 and 51 lie just outside the range.
  it.each([
    [SEARCH, undefined, 'required', 'query'],
    [SEARCH, { query: null }, 'required', 'query'],
    [SEARCH, ['Nile'], 'type', ''],
    [SEARCH, 'Nile', 'type', ''],
    [SEARCH, { zone: null, area: 1 }, 'unknown', 'zone'],
    [SEARCH, { query: 'Nile', constructor: 1 }, 'unknown', 'constructor'],
    [SEARCH, { query: ' \t' }, 'length', 'query'],
    [SEARCH, { query: 'x'.repeat(121) }, 'length', 'query'],
    [SEARCH, { query: 'Nile', limit: 0 }, 'range', 'limit'],
    [SEARCH, { query: 'Nile', limit: 51 }, 'range', 'limit'],
    [SEARCH, { query: 'Nile', limit: 2.5 }, 'type', 'limit'],
    [SEARCH, { query: 'Nile', limit: '10' }, 'type', 'limit'],
    ['manufacturing.bom.search', { query: 'Nile' }, 'unknown', 'query'],
    ['accounting.receipts.create', { method: 'Cash' }, 'enum', 'method'],
    ['accounting.receipts.create', { amount: Infinity }, 'type', 'amount'],
    [APPOINTMENT, { startsAt: '2024-05-01 09:30:00' }, 'pattern', 'startsAt'],
    [INVOICE, { lines: {} }, 'type', 'lines'],
    [INVOICE, { lines: Array.from({ length: 51 }, () => ({})) }, 'items', 'lines'],
    [INVOICE, { lines: [{}, null] }, 'type', 'lines[1]'],
    [INVOICE, { lines: [{}, { unitPrice: -1 }] }, 'range', 'lines[1].unitPrice'],
    ['accounting.vendors.create', { rows: [{ rows: [] }] }, 'unknown', 'rows[0].rows'],
    ['travel.quotes.create', { lines: [{}] }, 'required', 'lines[0].kind'],
    ['travel.clients.get', { id: '../users' }, 'pattern', 'id'],
    ['tasks.due.list', {}, 'required', 'from'],
  ])('to %s: %j is refused for "%s" at "%s"', (id, args, problem, path) => {
    expect(checkToolArgs(TOOL_SCHEMAS[id]!, args)).toEqual({ ok: false, problem, path })
  })

  // Trimming comes before the length check, so 120 letters with a space at each end pass. An
  // optional null is dropped, while blank notes stay as an empty string.
  it.each([
    ['pos.sales.list', null, {}],
    [SEARCH, { limit: 50, query: ` ${'x'.repeat(120)} ` }, { query: 'x'.repeat(120), limit: 50 }],
    [
      APPOINTMENT,
      { notes: ' ', serviceId: null, startsAt: '2024-05-01T9:30' },
      { startsAt: '2024-05-01T9:30', notes: '' },
    ],
    [
      INVOICE,
      { lines: [{ quantity: 0.5, description: ' Tea ' }], date: ' 2024-02-30 ' },
      { date: '2024-02-30', lines: [{ description: 'Tea', quantity: 0.5 }] },
    ],
  ])('to %s: %j is cleaned and put in the schema’s order', (id, args, cleaned) => {
    // Comparing the JSON text makes key order count, which `toEqual` would ignore.
    expect(JSON.stringify(requireToolArgs(id, args))).toBe(JSON.stringify(cleaned))
  })

  // `constructor` is a name every plain object inherits, so a bare index into the schemas would
  // find something.
  it.each(['accounting.accounts.create', 'constructor'])('are refused for %s, which has no schema', id => {
    const message = `Agent arguments rejected: ${id}`
    expect(() => requireToolArgs(id, {})).toThrow(
      new VeltoApiError({ code: 'validation_failed', status: 422, message }),
    )
  })
})

describe('a question as a tool', () => {
  it('searches for the query, and gives the server’s rows up to the limit', async () => {
    const run = await runTool(SEARCH, { query: ' Nile ', limit: 2 }, { otherwise: { items: [1, 2, 3], total: 40 } })
    // The limit isn't sent to the server. It cuts the three returned rows to two afterwards, and
    // `total` stays 40.
    expect(run.requests).toEqual(['GET /crm/parties?search=Nile'])
    expect(run.outcome).toEqual({ items: [1, 2], total: 40 })
    expect(AgentToolHandlers[SEARCH]).toMatchObject({ label: `ai.agent.tool.${SEARCH}`, reads: ['crm.parties'] })
  })

  it('asks about the context’s day', async () => {
    expect((await runTool('hotel.arrivals.list', {})).reads).toEqual([['hotel.reservations.arrivals', '2025-03-12']])
  })

  it('is a copy: the registry’s own handler has no runner', () => {
    // Guards against adding the runner to the shared registry object.
    expect(ToolHandlers[SEARCH]).not.toHaveProperty('runWithArgs')
  })

  // Only the whole number 1 cuts here; 0, 1.5 and the string '1' leave the list whole, as does an
  // object holding `rows`.
  it.each([
    [[1, 2], 1, [1]],
    [[1, 2], 0, [1, 2]],
    [[1, 2], 1.5, [1, 2]],
    [[1, 2], '1', [1, 2]],
    [{ rows: [1, 2] }, 1, { rows: [1, 2] }],
  ])('cuts %j at %j', (result, limit, cut) => {
    expect(applyLimit(result, limit)).toEqual(cut)
  })
})
