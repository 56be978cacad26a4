/*
 * Checks the assembled registry as a whole. The first tests compare its ids, kinds and read keys
 * with the intent catalog, the forms, the tool schemas and the client's methods. Then every
 * handler is run through the test executor with each pairing of `ASKINGS` and `ANSWERS`, and plans
 * that come out are approved too. The member names for those answers are gathered from the source
 * text, so new reads are covered without a list to maintain.
 */
import { describe, expect, it } from 'vitest'
import { TOOL_SCHEMAS } from './agent/schemas'
import { findIntent, IntentCatalog } from './catalog/catalog'
import { INTENT_FORMS } from './catalog/forms'
import { KEYS_WITHOUT_METHOD } from './model/read-keys'
import { tally } from './model/rows'
import { AgentToolHandlers, ToolHandlers } from './registry'
import { ask, runTool } from './testing/executor'
import { hasMethod } from './testing/recorded-client'
import { code, period, slot, words } from './testing/slots'

/** A record in which every member that the handlers' sources read holds the same value. */
const SOURCES = import.meta.glob<string>(
  ['./{areas,model,words,agent}/**/*.ts', '!**/*.test.ts', '!**/{examples,intents}{.ts,/*}'],
  {
    eager: true,
    import: 'default',
    query: '?raw',
  },
)
/**
 * Finds lower-case names between quotes or full stops. The look-arounds consume nothing, so one
 * full stop can serve two names: 'guest.name' yields both `guest` and `name`.
 */
const MEMBERS = new Set(Object.values(SOURCES).flatMap(source => source.match(/(?<=['.])[a-z]\w*(?=['.])/g) ?? []))
const everyMember = (value: unknown) => Object.fromEntries([...MEMBERS].map(name => [name, value]))

const JUNK = [null, 7, 'text', [], {}]

/**
 * Twelve answers: five bare junk values, then the junk as a list, and records or lists whose
 * members hold junk, text, a negative fraction or nested rows.
 */
const ANSWERS = [
  ...JUNK,
  JUNK,
  everyMember(JUNK),
  everyMember('Nile'),
  everyMember(-1.5),
  everyMember([everyMember('Nile')]),
  everyMember([everyMember(JUNK), everyMember(101)]),
  [everyMember({})],
]

/**
 * No slots, then well-formed ones, then slots of six types whose value is an empty record and so
 * lacks the form its type needs.
 */
const ASKINGS = [
  {},
  {
    sentence: 'Nile 12 tomorrow',
    slots: [words('Nile'), code('N-12'), period('2025-03-03', '2025-03-05'), slot('quantity', 2)],
  },
  { slots: (['text', 'record', 'date_range', 'quantity', 'percent', 'person'] as const).map(type => slot(type, {})) },
]

// The count is exact, so adding or removing a handler means changing it here. Intents of kind
// `explain` and those ending in `.navigate` may go without one.
it('holds 472 handlers: one for each intent that needs one, and the two for billing', () => {
  const ids = Object.keys(ToolHandlers)
  expect(ids).toHaveLength(472)
  expect(ids.filter(id => !findIntent(id))).toEqual(['platform.billing.summary', 'platform.billing.seatQuote'])
  const unserved = IntentCatalog.filter(({ id, kind }) => !ToolHandlers[id] && kind !== 'explain')
  expect(unserved.filter(({ id }) => !id.endsWith('.navigate'))).toEqual([])
})

it('holds 109 agent tools, each of which runs or hands over to the person', () => {
  const tools = Object.keys(TOOL_SCHEMAS).map(id => {
    const tool = AgentToolHandlers[id]
    // A `call` tool without a runner, or with another label, stays 'call' and a missing one
    // becomes 'undefined'; either adds a group that the expected tally lacks.
    return tool?.kind === 'call' && tool.runWithArgs && tool.label === `ai.agent.tool.${id}` ? 'runs' : tool?.kind
  })
  expect(tools).toHaveLength(109)
  expect(Object.fromEntries(tally(tools.map(String)))).toEqual({ runs: 87, form: 21, prefill: 1 })
})

it('lists no key as lacking a method that has one', () => {
  expect(KEYS_WITHOUT_METHOD.filter(hasMethod)).toEqual([])
})

it('has a form handler for each form, and for nothing else', () => {
  const ids = Object.keys(ToolHandlers).filter(id => ToolHandlers[id]?.kind === 'form')
  expect(ids.toSorted()).toEqual(INTENT_FORMS.map(({ intentId }) => intentId).toSorted())
})

it('names only keys that are methods of the client or listed as lacking one', () => {
  // `call` is one key and `reads` a list; `flat` levels both, and the empty lists disappear.
  const keys = Object.values(ToolHandlers).flatMap(handler =>
    [('call' in handler && handler.call) || [], ('reads' in handler && handler.reads) || []].flat(),
  )
  const listed = new Set<string>(KEYS_WITHOUT_METHOD)
  expect(keys.filter(key => !hasMethod(key) && !listed.has(key))).toEqual([])
})

describe.each(Object.keys(ToolHandlers))('%s', id => {
  // The executor itself checks each read: declared, served, no write, nothing undefined in its request.
  it('survives any answer, and shows no broken value', async () => {
    for (const asking of ASKINGS) {
      for (const otherwise of ANSWERS) {
        const run = await ask(id, { ...asking, otherwise })
        expect(JSON.stringify(run.outcome, showHoles)).not.toMatch(/undefined|NaN|\[object Object\]/)
        // A plan with choices needs an index, or `approve` throws. Approving also puts the write's
        // arguments through the executor's check for broken values.
        if (run.choices.length > 0 && run.outcome && 'args' in run.outcome) await run.approve(0)
        else if (run.preview.length > 0) await run.approve()
      }
    }
  })

  const tool = AgentToolHandlers[id]
  // Leaves before the second test is registered, since only tools with a runner take an agent's
  // arguments.
  if (tool?.kind !== 'call' || !tool.runWithArgs) return

  it('refuses an agent’s stray argument before it reads', async () => {
    // Any read would call this and fail with another message, so the expected rejection proves
    // that the arguments were checked first.
    const otherwise = () => expect.unreachable()
    await expect(runTool(id, { stray: 1 }, { otherwise })).rejects.toThrow(`Agent arguments rejected: ${id} (stray)`)
  })
})

/** JSON would hide these. */
function showHoles(_: string, value: unknown) {
  // `JSON.stringify` drops undefined members and writes NaN as null. As text they stay visible: `{
  // total: NaN }` becomes `{"total":"NaN"}`, which the pattern above catches.
  return value === undefined || Number.isNaN(value) ? String(value) : value
}
