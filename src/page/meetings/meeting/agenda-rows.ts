import type { AgendaItem, AgendaItemInput } from '@velto/api-client'

/** A row of the editor. `id` only keeps its fields in place while rows move; the empty presenter is nobody. */
export type AgendaDraft = Omit<AgendaItem, 'presenterUserId'> & { presenterUserId: string }

/**
 * The company gives its items new ids with every save, and a colleague's new topic moves those below it. So a cursor
 * stays where it is as long as the topic keeps its title.
 */
const idsByTitle = <Row extends { title: string }>(rows: readonly Row[]) =>
  rows.map((row, at) => {
    const namesakes = rows.slice(0, at).filter(({ title }) => title === row.title)
    return { ...row, id: `${namesakes.length} ${row.title}` }
  })

export const toAgendaDrafts = (items: readonly AgendaItem[]): AgendaDraft[] =>
  idsByTitle(items.map(item => ({ ...item, presenterUserId: item.presenterUserId ?? '' })))

export const blankAgendaDraft = (): AgendaDraft => ({
  id: crypto.randomUUID(),
  title: '',
  detail: '',
  presenterUserId: '',
  minutesAllotted: 0,
  notes: '',
  decision: '',
})

const isEmpty = ({ title, detail, notes, decision, presenterUserId, minutesAllotted }: AgendaDraft): boolean =>
  !`${title}${detail}${notes}${decision}${presenterUserId}`.trim() && minutesAllotted === 0

/** Whether a row can't be saved, though somebody has filled it in. */
export const lacksTitle = (row: AgendaDraft): boolean => !row.title.trim() && !isEmpty(row)

const tidy = (row: AgendaDraft): AgendaDraft => ({
  ...row,
  title: row.title.trim(),
  minutesAllotted: Math.max(0, Math.round(row.minutesAllotted)),
})

/** The rows as they are saved, with the ids that they will have once they are stored. */
export const tidyRows = (rows: readonly AgendaDraft[]): AgendaDraft[] =>
  idsByTitle(rows.filter(row => !isEmpty(row)).map(tidy))

export const toAgendaInputs = (rows: readonly AgendaDraft[]): AgendaItemInput[] =>
  tidyRows(rows).map(({ title, detail, presenterUserId, minutesAllotted, notes, decision }) => ({
    title,
    detail,
    presenterUserId: presenterUserId || null,
    minutesAllotted,
    notes,
    decision,
  }))

export const isSameAgenda = (a: readonly AgendaDraft[], b: readonly AgendaDraft[]): boolean =>
  JSON.stringify(toAgendaInputs(a)) === JSON.stringify(toAgendaInputs(b))

export function moveRow<T>(rows: T[], from: number, to: number): T[] {
  const row = rows[from]
  return row !== undefined && to >= 0 && to < rows.length ? rows.toSpliced(from, 1).toSpliced(to, 0, row) : rows
}
