// A server can send what the record types rule out. These readers give every field its declared type, so that no
// screen has to check again. Unknown fields and unknown kinds pass through.

export type Read<T> = (value: unknown) => T
type Fields = Record<string, unknown>

export const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null

export const text: Read<string> = value => (typeof value === 'string' ? value : '')
export const id: Read<string> = value => (typeof value === 'number' ? String(value) : text(value))
export const count: Read<number> = value => (typeof value === 'number' ? value : 0)
export const flag: Read<boolean> = Boolean

/** An absent value stays absent. */
export const optional =
  (read: Read<unknown>): Read<unknown> =>
  value =>
    value === null || value === undefined ? value : read(value)

export function record<T>(fields: Record<string, Read<unknown>>): Read<T> {
  const readers = Object.entries(fields)
  return value => {
    const fields = isRecord(value) ? { ...value } : {}
    for (const [name, read] of readers) fields[name] = read(fields[name])
    return fields as T
  }
}

export const nested =
  (read: Read<unknown>): Read<unknown> =>
  value =>
    isRecord(value) ? read(value) : null

/** Reads a list, without the entries that are no records. */
export const listOf =
  <T>(read: Read<T>): Read<T[]> =>
  value =>
    Array.isArray(value) ? value.filter(isRecord).map(read) : []
