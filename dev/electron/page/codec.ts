// Messages travel as JSON text. What JSON lacks is written as a record with the mark "$"; a record that has such a
// member of its own is wrapped, so no data can pass for a mark. This file runs in the page and in the host.

type Marked =
  | { $: 'undefined' }
  | { $: 'number'; text: string }
  | { $: 'bytes'; base64: string }
  | { $: 'record'; members: Record<string, unknown> }

interface Base64Bytes {
  toBase64(): string
}
const FromBase64 = Uint8Array as unknown as { fromBase64(text: string): Uint8Array }
const inNode = typeof Buffer === 'function'

export const encode = (value: unknown): string => JSON.stringify(mark(value))
export const decode = (text: string): unknown => {
  const value: unknown = JSON.parse(text)
  return text.includes('"$"') ? unmark(value) : value
}

function mark(value: unknown): unknown {
  if (value === undefined) return { $: 'undefined' } satisfies Marked
  if (typeof value === 'number' && !Number.isFinite(value)) {
    return { $: 'number', text: String(value) } satisfies Marked
  }
  if (typeof value === 'function' || typeof value === 'symbol') throw new Error('An object could not be cloned.')
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(mark)
  if (value instanceof ArrayBuffer) return markBytes(new Uint8Array(value))
  if (value instanceof Uint8Array) return markBytes(value)
  const members = mapMembers(value, mark)
  return '$' in members ? ({ $: 'record', members } satisfies Marked) : members
}

function markBytes(bytes: Uint8Array): Marked {
  const base64 = inNode
    ? Buffer.from(bytes.buffer, bytes.byteOffset, bytes.byteLength).toString('base64')
    : (bytes as unknown as Base64Bytes).toBase64()
  return { $: 'bytes', base64 }
}

function unmark(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(unmark)
  if (!('$' in value)) return mapMembers(value, unmark)
  const marked = value as Marked
  switch (marked.$) {
    case 'undefined':
      return undefined
    case 'number':
      return Number(marked.text)
    case 'bytes':
      return inNode ? new Uint8Array(Buffer.from(marked.base64, 'base64')) : FromBase64.fromBase64(marked.base64)
    case 'record':
      return mapMembers(marked.members, unmark)
  }
}

const mapMembers = (record: object, change: (value: unknown) => unknown): Record<string, unknown> =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value)]))
