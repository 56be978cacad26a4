/** The small part of JSON Schema in which a tool's arguments are described. `description` is for the agent alone. */
export type ToolSchema = StringSchema | NumberSchema | ArraySchema | ObjectSchema

export interface StringSchema {
  readonly type: 'string'
  readonly description?: string
  readonly minLength?: number
  readonly maxLength?: number
  /** A match anywhere counts, so it carries its own anchors. */
  readonly pattern?: string
  readonly enum?: readonly string[]
}

export interface NumberSchema {
  readonly type: 'integer' | 'number'
  readonly description?: string
  readonly minimum?: number
  readonly maximum?: number
}

export interface ArraySchema {
  readonly type: 'array'
  readonly description?: string
  readonly maxItems?: number
  readonly items: ToolSchema
}

export type Members = Readonly<Record<string, ToolSchema>>

export interface ObjectSchema {
  readonly type: 'object'
  readonly description?: string
  readonly properties: Members
  readonly required: readonly string[]
  readonly additionalProperties: false
}

const MAX_ROWS = 50

export const object = (properties: Members, required: readonly string[] = []): ObjectSchema => ({
  type: 'object',
  properties,
  required,
  additionalProperties: false,
})

export const text = (maxLength: number): StringSchema => ({ type: 'string', maxLength })

export const oneOf = (...choices: readonly string[]): StringSchema => ({ type: 'string', enum: choices })

export const whole = (minimum: number, maximum: number): NumberSchema => ({ type: 'integer', minimum, maximum })

export const figure = (description: string): NumberSchema => ({ type: 'number', minimum: 0, description })

export const day = (description: string): StringSchema => ({
  type: 'string',
  description,
  pattern: '^[0-9]{4}-[0-9]{2}-[0-9]{2}$',
})

export const searchWords = (description: string): StringSchema => ({ ...text(120), minLength: 1, description })

export const LIMIT: NumberSchema = { ...whole(1, MAX_ROWS), description: 'At most this many rows' }
