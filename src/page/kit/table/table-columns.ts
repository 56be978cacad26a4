import type { Key, KeyboardEvent, MouseEvent, ReactNode } from 'react'
import { isComposing } from '../layers/layers'

export interface TableColumn<T> {
  key: string
  header: string
  render: (record: T) => ReactNode
  /** The title of a record's card. */
  primary?: boolean
  sortable?: boolean
  width?: string
  align?: 'start' | 'center' | 'end'
  headerHidden?: boolean
  /** Marks the actions column. By default that is a column keyed "actions" or without a header. */
  actions?: boolean
}

/** The props shared by a table's row and card views. */
export interface TableListProps<T> {
  /** Names the table, and its stored view where `viewKey` is absent. */
  caption: string
  columns: TableColumn<T>[]
  /** Shown in the given order: the caller sorts. */
  data: T[]
  getRowId: (record: T) => Key
  sortKey?: string
  sortDirection?: string
  onSortChange?: (key: string) => void
  emptyState: ReactNode
  onRowClick?: (record: T) => void
}

export const ALIGN = { start: 'text-start', center: 'text-center', end: 'text-end tabular-nums' }

function isActionColumn<T>(column: TableColumn<T>): boolean {
  return column.actions ?? (column.key === 'actions' || column.header.trim() === '')
}

export function splitColumns<T>(columns: TableColumn<T>[]) {
  const title = columns.find(column => column.primary) ?? columns.find(column => !isActionColumn(column))
  const others = columns.filter(column => column !== title)
  return {
    title,
    details: others.filter(column => !isActionColumn(column)),
    actions: others.filter(isActionColumn),
  }
}

function activateOnEnterOrSpace<T>(record: T, handler: (record: T) => void) {
  return (event: KeyboardEvent) => {
    if (event.target !== event.currentTarget || isComposing(event)) return
    if (event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    handler(record)
  }
}

/** Whether the row or card itself was clicked, not a control inside it or a dialog opened from it. */
function isOwnClick({ target, currentTarget }: MouseEvent): boolean {
  if (!(target instanceof Element) || !currentTarget.contains(target)) return false
  const control = target.closest('a, button, input, select, textarea, label, summary')
  return !control || !currentTarget.contains(control)
}

/** The props that make a row or card open its record. */
export function rowActivation<T>(record: T, onRowClick: ((record: T) => void) | undefined) {
  if (!onRowClick) return undefined
  return {
    tabIndex: 0,
    'data-guide': 'list.row',
    onClick: (event: MouseEvent) => {
      if (isOwnClick(event)) onRowClick(record)
    },
    onKeyDown: activateOnEnterOrSpace(record, onRowClick),
  }
}
