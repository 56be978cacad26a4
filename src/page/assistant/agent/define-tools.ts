import { mapById } from '../model/define-intents'
import type { CallHandler, HandlerContext } from '../model/handler'
import type { ReadKey } from '../model/read-keys'
import { readNumberAt, type Row } from '../model/readers'
import { requireToolArgs, toolLabelKey } from './tools'

/** A question that an agent asks in a way of its own: `run` gets the checked arguments. */
export interface Tool extends Pick<CallHandler, 'call' | 'args' | 'answerParams'> {
  /** What `run` reads, where that is not just `call`. */
  readonly reads?: readonly ReadKey[]
  readonly run: (args: Row, context: HandlerContext) => Promise<unknown>
}

export const toolHandler = (id: string, { run, ...question }: Tool): CallHandler => ({
  kind: 'call',
  label: toolLabelKey(id),
  reads: [question.call],
  ...question,
  runWithArgs: async (args, context) => run(requireToolArgs(id, args), context),
})

export const defineTools = <Id extends string>(tools: Readonly<Record<Id, Tool>>): Record<Id, CallHandler> =>
  mapById(tools, toolHandler)

/** Leaves out the members that hold nothing, so that the server's defaults hold. */
export const whenGiven = (query: Row): Row =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value !== undefined && value !== ''))

export const argsPeriod = ({ from, to }: Row): Row => whenGiven({ from, to })

export const limitOr = (args: Row, fallback: number): number => readNumberAt(args, 'limit') ?? fallback

/** The rows that an agent gets, and how many more there are. */
export const itemsOutOf = (total: number, items: readonly unknown[]) => ({
  items,
  more: Math.max(0, total - items.length),
})
