import { todayOf } from './days'
import { mapById } from './define-intents'
import type { AssistantHandler, CallHandler } from './handler'
import type { ReadKey } from './read-keys'
import { readArray, readNumber } from './readers'
import { firstRowList, rowCount, topNames } from './rows'
import { textSlot } from './slot-readers'

export type ArgsBuilder = CallHandler['args']
export type Answer = CallHandler['answerParams']

export const FORM = { kind: 'form' } satisfies AssistantHandler
export const PREFILL = { kind: 'prefill' } satisfies AssistantHandler

export const noArgs: ArgsBuilder = () => []
export const emptyQuery: ArgsBuilder = () => [{}]
export const searchQuery: ArgsBuilder = slots => [{ search: textSlot(slots) }]

export const callHandler = (call: ReadKey, args: ArgsBuilder, answerParams: Answer): CallHandler => ({
  kind: 'call',
  call,
  args,
  answerParams,
})

/** An answer of numbers alone: each parameter with the path of its number. */
export const countsAt =
  (paths: Readonly<Record<string, string>>) =>
  (result: unknown): Record<string, number> =>
    mapById(paths, (_, path) => readNumber(result, path))

/** Says the server's `total` and never counts rows. */
export const countHandler = (call: ReadKey, args: ArgsBuilder): CallHandler =>
  callHandler(call, args, countsAt({ total: 'total' }))

export const totalAndTop = (result: unknown) => ({ total: rowCount(result), top: topNames(firstRowList(result)) })

export const listHandler = (call: ReadKey, args: ArgsBuilder): CallHandler => callHandler(call, args, totalAndTop)

/** Counts and names the entries of the list at `path`, or those of them that pass `keep`. */
export const entriesAt =
  (path: string, keep: (row: unknown) => boolean = () => true): Answer =>
  result => {
    const rows = readArray(result, path).filter(keep)
    return { total: rows.length, top: topNames(rows) }
  }

export const todayArg: ArgsBuilder = (_, context) => [todayOf(context)]
