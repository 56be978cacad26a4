import type { AgendaItem, AgendaItemInput } from '@velto/api-client'

/** A row of the editor. `id` only keeps its fields in place while rows move; the empty presenter is nobody. */
export type AgendaDraft = Omit<AgendaItem, 'presenterUserId'> & { presenterUserId: string }

export const toAgendaDrafts = (items: readonly AgendaItem[]): AgendaDraft[] =>
  items.map(item => ({ ...item, presenterUserId: item.presenterUserId ?? '' }))

export const blankAgendaDraft = (): AgendaDraft => ({
  id: crypto.randomUUID(),
  title: '',
  detail: '',
  presenterUserId: '',
  minutesAllotted: 0,
  notes: '',
  decision: '',
})

/** The agenda that saving these rows stores. */
export const toAgendaItems = (rows: readonly AgendaDraft[]): AgendaItem[] =>
  rows.filter(({ title }) => title.trim()).map(toAgendaItem)

const toAgendaItem = (row: AgendaDraft): AgendaItem => ({
  ...row,
  title: row.title.trim(),
  presenterUserId: row.presenterUserId || null,
  minutesAllotted: Math.max(0, Math.round(row.minutesAllotted)),
})

export const toAgendaInputs = (rows: readonly AgendaDraft[]): AgendaItemInput[] =>
  toAgendaItems(rows).map(({ title, detail, presenterUserId, minutesAllotted, notes, decision }) => ({
    title,
    detail,
    presenterUserId,
    minutesAllotted,
    notes,
    decision,
  }))

export function moveRow<T>(rows: T[], from: number, to: number): T[] {
  const row = rows[from]
  return row !== undefined && to >= 0 && to < rows.length ? rows.toSpliced(from, 1).toSpliced(to, 0, row) : rows
}
