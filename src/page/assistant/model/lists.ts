// What a list screen holds: how many rows, and the first names.

import { type Answer, type ArgsBuilder, callHandler } from './builders'
import type { CallHandler } from './handler'
import type { ReadKey } from './read-keys'
import { DASH, readAt, readItems } from './readers'
import { firstNames, nameIn } from './rows'
import { periodSlot, textSlot } from './slot-readers'

const LIST_NAME_FIELDS = [
  'name',
  'title',
  'label',
  'fullName',
  'displayName',
  'number',
  'reference',
  'code',
  'subject',
  'email',
]

/** The names under which a read takes the search text, both ends of the period, or its first day. */
interface ListParameters {
  readonly search?: string
  readonly range?: readonly [start: string, end: string]
  readonly day?: string
}

/** With nothing to send there is no argument at all, and the method's own defaults hold. */
export const listArgs =
  ({ search, range, day }: ListParameters): ArgsBuilder =>
  slots => {
    const text = textSlot(slots)
    const period = periodSlot(slots)
    const query = {
      ...(search && text && { [search]: text }),
      ...(range && period && { [range[0]]: period.from, [range[1]]: period.to }),
      ...(day && period && { [day]: period.from }),
    }
    return Object.keys(query).length > 0 ? [query] : []
  }

/** Tells a result without a list from an empty list. */
export function resultList(result: unknown, keys: readonly string[] = ['items']): unknown[] | undefined {
  if (Array.isArray(result)) return result
  const lists = keys.map(key => readAt(result, key)).filter(list => Array.isArray(list))
  return lists.length > 0 ? lists.flat() : undefined
}

export const resultItems = (result: unknown, keys?: readonly string[]): unknown[] => resultList(result, keys) ?? []

export const listNameOf = (row: unknown): string => nameIn(row, LIST_NAME_FIELDS)

/** Counts all the rows and names the first. */
export const namedRows = <Entry>(rows: readonly Entry[], nameOf: (row: Entry) => string) => ({
  total: rows.length,
  top: firstNames(rows.map(nameOf)),
})

export const NO_LIST = { total: DASH, top: { names: [] } }

/** With `keys` the server's total is about something else, so the rows are counted. */
export const listAnswer =
  (keys?: readonly string[]): Answer =>
  result => {
    const rows = resultList(result, keys)
    if (!rows) return NO_LIST
    const answer = namedRows(rows, listNameOf)
    const total = readAt(result, 'total') ?? readAt(result, 'count')
    return !keys && typeof total === 'number' && Number.isFinite(total) ? { ...answer, total } : answer
  }

export const itemsAnswer =
  (nameOf: (row: unknown) => string, keep: (row: unknown) => boolean = () => true): Answer =>
  result =>
    namedRows(readItems(result).filter(keep), nameOf)

export const screenHandler = (call: ReadKey, parameters: ListParameters = {}, keys?: readonly string[]): CallHandler =>
  callHandler(call, listArgs(parameters), listAnswer(keys))
