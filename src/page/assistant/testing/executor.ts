// Runs a handler as the platform's assistant would. This program has no executor of its own.

import { expect, vi } from 'vitest'
import type { AnswerParams, AssistantHandler, HandlerContext, LookupResult, PlanResult } from '../model/handler'
import type { ReadKey } from '../model/read-keys'
import type { SlotValue } from '../model/slots'
import { AgentToolHandlers } from '../registry'
import { requestOf, type Sent } from './recorded-client'
import { expectText, expectWorded } from './texts'

vi.stubEnv('TZ', 'Pacific/Auckland')

/** Wednesday 12 March 2025, 09:30 on the device, while UTC still has the 11th. */
export const NOW = new Date('2025-03-11T20:30:00Z')

/** They change nothing, though they go as POST. */
const READS_BY_POST = new Set<ReadKey>(['pos.giftCards.lookup'])

export interface Asking extends Partial<Omit<HandlerContext, 'read'>> {
  readonly slots?: readonly SlotValue[]
  /** The server's answer by read key: a value, an error to reject with, or a function of the read's arguments. */
  readonly answers?: Partial<Record<ReadKey, unknown>>
  /** The answer to every other read. */
  readonly otherwise?: unknown
}

/** A text reads as its key, with its parameters behind it. */
function keyAsText(key: string, params: object): string {
  const names = Object.keys(params)
  expectText(key, names)
  return names.length > 0 ? `${key} ${JSON.stringify(params)}` : key
}

function handlerOf(id: string): AssistantHandler {
  const handler = AgentToolHandlers[id]
  if (!handler) throw new Error(`No handler for ${id}`)
  return handler
}

function send(key: ReadKey, args: readonly unknown[]): Sent {
  const sent = requestOf(key, args)
  expect(JSON.stringify(sent)).not.toMatch(/undefined|\[object( |%20)Object\]|%5Bobject|NaN/)
  return sent
}

function declaredReads(handler: AssistantHandler): readonly ReadKey[] {
  if (handler.kind === 'call') return [handler.call, ...(handler.reads ?? [])]
  return 'reads' in handler ? handler.reads : []
}

/** The reads are checked afterwards, where no handler can catch the complaint. */
async function record<Outcome>(
  handler: AssistantHandler,
  { answers = {}, otherwise = null, ...given }: Asking,
  run: (context: HandlerContext) => Promise<Outcome>,
) {
  const reads: [ReadKey, ...unknown[]][] = []
  async function read(key: ReadKey, ...args: unknown[]) {
    reads.push([key, ...args])
    const listed = key in answers ? answers[key] : otherwise
    const answer: unknown = await (typeof listed === 'function' ? listed(...args) : listed)
    if (answer instanceof Error) throw answer
    return structuredClone(answer)
  }
  const outcome = await run({ now: NOW, text: keyAsText, ...given, read })
  const requests = reads.map(([key, ...args]) => {
    expect(declaredReads(handler), 'the declared reads').toContain(key)
    const { to } = send(key, args)
    if (handler.kind === 'plan') expect(key, 'a plan never writes').not.toBe(handler.call)
    if (!READS_BY_POST.has(key)) expect(to, `the read ${key}`).not.toMatch(/^(POST|PUT|PATCH|DELETE) /)
    return to
  })
  return { outcome, reads, requests }
}

async function outcomeOf(
  handler: AssistantHandler,
  slots: readonly SlotValue[],
  context: HandlerContext,
): Promise<PlanResult | LookupResult> {
  if (handler.kind === 'plan') return (await handler.plan(slots, context)) ?? { nothing: handler.nothingKey }
  if (handler.kind === 'lookup') return (await handler.lookup(slots, context)) ?? { nothing: handler.nothingKey }
  if (handler.kind !== 'call') return null
  const args = handler.args(slots, context)
  if (handler.preview) return { args, preview: handler.preview(args) }
  return { params: handler.answerParams(await context.read(handler.call, ...args)) }
}

/** A handler's null comes out as `{ nothing: nothingKey }`. */
export async function ask(id: string, asking: Asking = {}) {
  const handler = handlerOf(id)
  const run = await record(handler, asking, context => outcomeOf(handler, asking.slots ?? [], context))
  const { outcome } = run
  expectWorded(id, outcome)
  const plan = outcome && 'args' in outcome ? outcome : undefined
  const params: AnswerParams | undefined = outcome && 'params' in outcome ? outcome.params : undefined
  return {
    ...run,
    params,
    /** Each row as its field and its value. */
    preview: plan?.preview.map(({ field, value }) => [field, value]) ?? [],
    /** The labels that the person picks by. */
    choices: (outcome && 'choices' in outcome && outcome.choices?.map(({ label }) => label)) || [],
    /** Approves the plan, or the choice at that index. */
    async approve(choice?: number): Promise<Sent> {
      const write = plan?.choices ? plan.choices[choice ?? -1] : plan
      if (!write || !('call' in handler)) throw new Error(`Nothing to approve in ${JSON.stringify(outcome)}`)
      return send(handler.call, write.args)
    },
  }
}

/** Runs a tool with an agent's arguments. */
export function runTool(id: string, args: unknown, asking: Asking = {}) {
  const handler = handlerOf(id)
  return record(handler, asking, context => {
    if (handler.kind !== 'call' || !handler.runWithArgs) throw new Error(`${id} is no agent tool`)
    return handler.runWithArgs(args, context)
  })
}
