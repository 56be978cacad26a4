import { wholeCharacters } from '@velto/core/cut-text'
import { readArray, readNumber, readNumberAt, readString, readTrimmed } from './readers'

export const MAX_NAMES = 5
export const MAX_CHOICES = 5

const MAX_NAME_LENGTH = 60

const ROW_NAME_FIELDS = [
  'number',
  'invoiceNumber',
  'reference',
  'title',
  'subject',
  'name',
  'displayName',
  'fullName',
  'guestName',
  'renterName',
  'contactName',
  'customerName',
  'clientName',
  'itemName',
  'formTitle',
  'label',
  'roomNumber',
  'email',
  'address',
  'code',
]

const ROW_LIST_KEYS = ['items', 'rows', 'assets', 'bookings', 'folios', 'clients', 'datasets', 'views', 'files']

/** The first of the fields that is not blank, cut to the length of a name. */
export function nameIn(row: unknown, fields: readonly string[]): string {
  const name = fields.map(field => readTrimmed(row, field)).find(Boolean)
  return wholeCharacters(name ?? '', MAX_NAME_LENGTH)
}

/** Prefers a document's number to its title, where `listNameOf` prefers the name. */
export const rowNameOf = (row: unknown): string => nameIn(row, ROW_NAME_FIELDS)

export function firstRowList(result: unknown): unknown[] {
  if (Array.isArray(result)) return result
  return ROW_LIST_KEYS.map(key => readArray(result, key)).find(rows => rows.length > 0) ?? []
}

export const rowCount = (result: unknown): number =>
  readNumberAt(result, 'total') ?? readNumberAt(result, 'count') ?? firstRowList(result).length

/** The server's total, which counts the pages that were not read too. */
export const totalOr = (result: unknown, rows: readonly unknown[]): number =>
  readNumberAt(result, 'total') ?? rows.length

/** Empty names go before the rest is cut. */
export const firstNames = (names: readonly string[]) => ({ names: names.filter(Boolean).slice(0, MAX_NAMES) })

export const topNames = (rows: readonly unknown[]) => firstNames(rows.map(rowNameOf))

/** The pieces of one name that are not empty. */
export const joinPieces = (...pieces: string[]): string => pieces.filter(Boolean).join(' · ')

/** Names a row by those of the fields that are not empty. */
export const namedBy =
  (...fields: string[]) =>
  (row: unknown): string =>
    joinPieces(...fields.map(field => readString(row, field)))

/** Keeps the dot where a field is empty, unlike `namedBy`. */
export const dotted =
  (...fields: string[]) =>
  (row: unknown): string =>
    fields.map(field => readString(row, field)).join(' · ')

/** Names a row by two of its fields, with a space between. */
export const spaced =
  (first: string, second: string) =>
  (row: unknown): string =>
    `${readString(row, first)} ${readString(row, second)}`.trim()

export const joinByDashes = (...pieces: string[]): string => pieces.filter(Boolean).join(' — ')

export const dashedLine = (row: unknown, ...fields: string[]): string =>
  joinByDashes(...fields.map(field => readString(row, field)))

/** The rows from the largest figure down; equal ones keep their order. */
export const largestFirst = <Entry>(rows: readonly Entry[], figureOf: (row: Entry) => number): Entry[] =>
  rows.toSorted((one, other) => figureOf(other) - figureOf(one))

/** Each text with how often it occurs, in the order first met. Empty texts are not counted. */
export function tally(texts: readonly string[]): [text: string, count: number][] {
  const counts = new Map<string, number>()
  for (const text of texts.filter(Boolean)) counts.set(text, (counts.get(text) ?? 0) + 1)
  return [...counts]
}

/** The rows by the day or the instant at `path`, compared as text; those without one come first. */
export function earliestFirst<Entry>(rows: readonly Entry[], path: string): Entry[] {
  const isLater = (one: Entry, other: Entry) => Number(readTrimmed(one, path) > readTrimmed(other, path))
  return rows.toSorted((one, other) => isLater(one, other) - isLater(other, one))
}

export const sumOf = (rows: readonly unknown[], path: string): number =>
  rows.reduce<number>((sum, row) => sum + readNumber(row, path), 0)

/** The groups stand in the order first met. */
export function groupsBy<Entry>(rows: readonly Entry[], keyOf: (row: Entry) => string): Map<string, Entry[]> {
  const groups = new Map<string, Entry[]>()
  for (const row of rows) {
    const group = groups.get(keyOf(row)) ?? []
    group.push(row)
    groups.set(keyOf(row), group)
  }
  return groups
}
