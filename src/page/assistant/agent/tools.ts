/*
 * Gates agent tool calls: arguments are matched to the tool's schema and returned cleaned, or a
 * 422 error is thrown before any read.
 */
import { VeltoApiError } from '@velto/api-client'
import { lookUp } from '@velto/core'
import type { HandlerContext } from '../model/handler'
import type { ReadKey } from '../model/read-keys'
import type { Row } from '../model/readers'
import { checkToolArgs } from './check-args'
import { TOOL_SCHEMAS } from './schemas'

const schemaOf = lookUp(TOOL_SCHEMAS)

export const toolLabelKey = (id: string): string => `ai.agent.tool.${id}`

/**
 * An empty path leaves the id alone; `lines[1]` adds ` (lines[1])` after it.
 */
export const agentArgsRejected = (id: string, path: string): VeltoApiError =>
  new VeltoApiError({
    code: 'validation_failed',
    status: 422,
    message: `Agent arguments rejected: ${id}${path && ` (${path})`}`,
  })

/** The first thing that every `runWithArgs` does, so that nothing is read for arguments that are refused. */
export function requireToolArgs(id: string, args: unknown): Row {
  const schema = schemaOf(id)
  if (!schema) throw agentArgsRejected(id, '')
  const outcome = checkToolArgs(schema, args)
  if (!outcome.ok) throw agentArgsRejected(id, outcome.path)
  return outcome.args
}

/** Null in place of any failure. */
export async function safeRead(context: HandlerContext, key: ReadKey, ...args: unknown[]): Promise<unknown> {
  try {
    // The `await` keeps a rejected read inside the `try`; a bare returned promise would reject in
    // the caller.
    return await context.read(key, ...args)
  } catch {
    return null
  }
}
