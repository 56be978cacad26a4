// The server's answers are `unknown`. A reader takes any value and never fails: what is missing or mistyped reads as empty.

import { isRecord } from '@velto/api-client/json'
import type { Money } from './handler'

/** Stands for a value that is not there. */
export const DASH = '—'

export type Row = Record<string, unknown>

/** `path` is one key, or several joined by full stops. */
export function readAt(record: unknown, path: string): unknown {
  return path.split('.').reduce((value, key) => (isRecord(value) ? value[key] : null), record) ?? null
}

export function textOrNull(record: unknown, path: string): string | null {
  const value = readAt(record, path)
  return typeof value === 'string' ? value : null
}

export const readString = (record: unknown, path: string): string => textOrNull(record, path) ?? ''

export const readId = (row: unknown): string => readString(row, 'id')

export function readNumberAt(record: unknown, path: string): number | null {
  const value = readAt(record, path)
  return typeof value === 'number' && Number.isFinite(value) ? value : null
}

/** A number, 0 when missing. */
export const readNumber = (record: unknown, path: string): number => readNumberAt(record, path) ?? 0

export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])

export const readArray = (record: unknown, path: string): unknown[] => listOf(readAt(record, path))

/** The entries of a list that are records. */
export const readRecords = (record: unknown, path: string): Row[] => readArray(record, path).filter(isRecord)

export const readItems = (result: unknown): unknown[] => readArray(result, 'items')

const hasAmount = (value: unknown): value is Money => readNumberAt(value, 'amount') !== null

/** Asks only for the amount: the currency and the precision stay as the server gave them. */
export function moneyAt(record: unknown, path: string): Money | null {
  const value = readAt(record, path)
  return hasAmount(value) ? value : null
}

/** Asks for all three members. */
export function readMoney(record: unknown, path: string): Money | undefined {
  const money = moneyAt(record, path)
  if (typeof money?.currency !== 'string' || typeof money.precision !== 'number') return undefined
  return { amount: money.amount, currency: money.currency, precision: money.precision }
}

export function dateAt(record: unknown, path: string): { date: string } | null {
  const date = readString(record, path)
  return date ? { date } : null
}

export const readOrDash = (record: unknown, path: string): string => readString(record, path) || DASH

/** Null for an empty text too, unlike `textOrNull`. */
export const filledOrNull = (record: unknown, path: string): string | null => readString(record, path) || null

/** Only `true` itself counts. */
export const isTrue = (record: unknown, path: string): boolean => readAt(record, path) === true

/** A text or a number as it is written, else null. */
export function writtenAt(record: unknown, path: string): string | null {
  return textOrNull(record, path) ?? readNumberAt(record, path)?.toString() ?? null
}

/** A figure in whichever form the server gives it. */
export const figureAt = (record: unknown, path: string): string | number | Money | null =>
  textOrNull(record, path) ?? readNumberAt(record, path) ?? moneyAt(record, path)

export function dateTimeAt(record: unknown, path: string): { dateTime: string } | null {
  const dateTime = readString(record, path)
  return dateTime ? { dateTime } : null
}

export const readTrimmed = (record: unknown, path: string): string => readString(record, path).trim()

/** The entries of a list that are texts. */
export const readTexts = (record: unknown, path: string): string[] =>
  readArray(record, path).filter(entry => typeof entry === 'string')
