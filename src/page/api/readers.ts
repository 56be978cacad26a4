// A server can send what the record types rule out. A reader gives an answer its declared type, member by member, so
// that no screen has to check again. Members and kinds that this version doesn't know pass through.

import { isRecord } from '@velto/api-client/json'

export type Read<T> = (value: unknown) => T

/** A call of the API with its answer read. */
export const reading =
  <Args extends unknown[], T>(call: (...args: Args) => Promise<unknown>, read: Read<T>) =>
  (...args: Args): Promise<T> =>
    call(...args).then(read)

const isAbsent = (value: unknown) => value === null || value === undefined

export const text: Read<string> = value => (typeof value === 'string' ? value : '')
export const id: Read<string> = value => (typeof value === 'number' ? String(value) : text(value))
export const count: Read<number> = value => (typeof value === 'number' ? value : 0)
export const flag: Read<boolean> = Boolean
/** One of a set of words, which a newer server may extend. */
export const word = text as Read<never>
/** Sent back as it came. */
export const opaque: Read<never> = value => value as never

export const optional =
  <T>(read: Read<T>): Read<T | undefined> =>
  value =>
    isAbsent(value) ? undefined : read(value)

export const nullable =
  <T>(read: Read<T>): Read<T | null> =>
  value =>
    isAbsent(value) ? null : read(value)

/** A record that may be missing. */
export const nested =
  <T>(read: Read<T>): Read<T | null> =>
  value =>
    isRecord(value) ? read(value) : null

/** An answer that lacks its main part is a failed read, so it neither passes for an empty one nor replaces what is shown. */
export const having =
  <T>(part: string, read: Read<T>): Read<T> =>
  answer => {
    if (!isRecord(answer) || (answer[part] ?? '') === '') throw new Error(`The answer holds no ${part}`)
    return read(answer)
  }

/** Each member has its reader: one that is forgotten doesn't compile. */
export function record<T extends object>(members: { [Name in keyof Required<T>]: Read<T[Name]> }): Read<T> {
  const readers = Object.entries<Read<unknown>>(members)
  return value => {
    const read = isRecord(value) ? { ...value } : {}
    for (const [name, reader] of readers) {
      const member = reader(read[name])
      if (member === undefined) delete read[name]
      else read[name] = member
    }
    return read as T
  }
}

const listWhere =
  <T>(isEntry: (value: unknown) => value is T): Read<T[]> =>
  value =>
    Array.isArray(value) ? value.filter(isEntry) : []

const records = listWhere(isRecord)

/** Screens key their rows by these, so an entry that is listed twice would leave a row behind. The later one is newer. */
function withoutRepeats<T>(entries: T[]): T[] {
  const keyOf = (entry: T) => {
    const { eventId, id: ownId } = entry as { eventId?: unknown; id?: unknown }
    return (eventId ?? ownId) || entry
  }
  return [...new Map(entries.map(entry => [keyOf(entry), entry])).values()]
}

/** Reads a list, without what is no record or is listed again. */
export const listOf =
  <T>(read: Read<T>): Read<T[]> =>
  value =>
    withoutRepeats(records(value).map(read))

export const texts = listWhere(value => typeof value === 'string')
export const counts = listWhere(value => typeof value === 'number')

/** A record whose names are data, such as a language each. */
export const mapOf =
  <T>(read: Read<T>): Read<Record<string, T>> =>
  value =>
    Object.fromEntries(Object.entries(isRecord(value) ? value : {}).map(([name, entry]) => [name, read(entry)]))

export const itemsOf = <T>(read: Read<T>) =>
  having(
    'items',
    record<{ items: T[]; page?: number; totalPages?: number }>({
      items: listOf(read),
      page: optional(count),
      totalPages: optional(count),
    }),
  )

/** For an answer of which only the id is of interest. */
export const withId = having('id', record<{ id: string }>({ id }))
