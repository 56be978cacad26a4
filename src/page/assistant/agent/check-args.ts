import { isRecord } from '@velto/api-client/json'
import type { Row } from '../model/readers'
import type { ArraySchema, NumberSchema, ObjectSchema, StringSchema, ToolSchema } from './schema'

interface Failure {
  readonly ok: false
  /** Such as "lines[2].unitPrice"; empty for the arguments as a whole. */
  readonly path: string
  readonly problem: 'type' | 'length' | 'pattern' | 'enum' | 'range' | 'items' | 'unknown' | 'required'
}

type Outcome<Value> = { readonly value: Value } | Failure

const fail = (path: string, problem: Failure['problem']): Failure => ({ ok: false, path, problem })

const isOutside = (size: number, least = -Infinity, most = Infinity) => size < least || size > most

function checkText(schema: StringSchema, given: unknown, path: string): Outcome<string> {
  if (typeof given !== 'string') return fail(path, 'type')
  const value = given.trim()
  if (isOutside(value.length, schema.minLength, schema.maxLength)) return fail(path, 'length')
  if (schema.pattern && !new RegExp(schema.pattern).test(value)) return fail(path, 'pattern')
  if (schema.enum && !schema.enum.includes(value)) return fail(path, 'enum')
  return { value }
}

function checkNumber(schema: NumberSchema, value: unknown, path: string): Outcome<number> {
  const isOfType = schema.type === 'integer' ? Number.isInteger : Number.isFinite
  if (typeof value !== 'number' || !isOfType(value)) return fail(path, 'type')
  return isOutside(value, schema.minimum, schema.maximum) ? fail(path, 'range') : { value }
}

function checkArray(schema: ArraySchema, given: unknown, path: string): Outcome<unknown[]> {
  if (!Array.isArray(given)) return fail(path, 'type')
  if (isOutside(given.length, 0, schema.maxItems)) return fail(path, 'items')
  const value: unknown[] = []
  for (const [index, element] of given.entries()) {
    const outcome = validateAgentArgs(schema.items, element, `${path}[${index}]`)
    if ('ok' in outcome) return outcome
    value.push(outcome.value)
  }
  return { value }
}

function checkObject({ properties, required }: ObjectSchema, given: unknown, path: string): Outcome<Row> {
  if (!isRecord(given)) return fail(path, 'type')
  const pathOf = (name: string) => (path ? `${path}.${name}` : name)

  const stray = Object.keys(given).find(name => !Object.hasOwn(properties, name))
  if (stray !== undefined) return fail(pathOf(stray), 'unknown')
  const missing = required.find(name => given[name] == null)
  if (missing !== undefined) return fail(pathOf(missing), 'required')

  const value: Row = {}
  for (const [name, schema] of Object.entries(properties)) {
    if (given[name] == null) continue
    const outcome = validateAgentArgs(schema, given[name], pathOf(name))
    if ('ok' in outcome) return outcome
    value[name] = outcome.value
  }
  return { value }
}

/** The cleaned value, with texts trimmed and null members dropped, or the first thing wrong with it. */
export function validateAgentArgs(schema: ToolSchema, value: unknown, path: string): Outcome<unknown> {
  switch (schema.type) {
    case 'string':
      return checkText(schema, value, path)
    case 'integer':
    case 'number':
      return checkNumber(schema, value, path)
    case 'array':
      return checkArray(schema, value, path)
    case 'object':
      return checkObject(schema, value, path)
  }
}

export function checkToolArgs(
  schema: ObjectSchema,
  args: unknown,
): { readonly ok: true; readonly args: Row } | Failure {
  const outcome = checkObject(schema, args ?? {}, '')
  return 'ok' in outcome ? outcome : { ok: true, args: outcome.value }
}
