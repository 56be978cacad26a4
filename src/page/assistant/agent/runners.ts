import { isRecord } from '@velto/api-client/json'
import type { AssistantHandler, CallHandler } from '../model/handler'
import { readString, type Row } from '../model/readers'
import type { SlotValue } from '../model/slots'
import { QUERY_MODES } from './schemas/queries'
import { requireToolArgs, toolLabelKey } from './tools'

export type Registry = Readonly<Record<string, AssistantHandler>>

export function querySlots(args: Row): SlotValue[] {
  const query = readString(args, 'query')
  return query ? [{ type: 'text', text: query, value: query, confidence: 1 }] : []
}

/** Cuts the rows and leaves the server's `total` as it is. */
export function applyLimit(result: unknown, limit: unknown): unknown {
  if (typeof limit !== 'number' || !Number.isInteger(limit) || limit < 1) return result
  if (Array.isArray(result)) return result.slice(0, limit)
  return isRecord(result) && Array.isArray(result.items) ? { ...result, items: result.items.slice(0, limit) } : result
}

/** An agent gets the read's own rows, not the answer's parameters. */
export const agentRunnerFor = (id: string, handler: CallHandler): CallHandler => ({
  ...handler,
  label: toolLabelKey(id),
  reads: [handler.call],
  async runWithArgs(given, context) {
    const args = requireToolArgs(id, given)
    const readArgs = handler.args(querySlots(args), { now: context.now ?? new Date() })
    return applyLimit(await context.read(handler.call, ...readArgs), args.limit)
  },
})

export function withAgentRunners(registry: Registry): Registry {
  const copy = { ...registry }
  for (const id of Object.keys(QUERY_MODES)) {
    const handler = registry[id]
    if (handler?.kind === 'call') copy[id] = agentRunnerFor(id, handler)
  }
  return copy
}
