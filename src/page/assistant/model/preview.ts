import type { PreviewRow, ShownValue } from './handler'

/** One row a field, in the order written. A field that is null has no row. */
export const previewRows = (fields: Readonly<Record<string, ShownValue>>): PreviewRow[] =>
  Object.entries(fields).flatMap(([field, value]) => (value === null ? [] : [{ field, value }]))

export const repeatedRows = (field: string, values: readonly ShownValue[]): PreviewRow[] =>
  values.map(value => ({ field, value }))

/** Tells the person that the plan covers only some of what there is. */
export const listedOf = (listed: number, of: number) => (of > listed ? { listed, of } : null)
