import type { ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { NARROW_SCREEN_QUERY, useMediaQuery } from '../base/media-query'
import { TableCards } from './table-cards'
import type { TableListProps } from './table-columns'
import { TableRows } from './table-rows'
import { SortControl, TableToolbar, ViewSwitch } from './table-toolbar'
import { useTableViewMode } from './table-view'

export interface DataTableProps<T> extends TableListProps<T> {
  loading?: boolean
  loadingRowCount?: number
  stickyHeader?: boolean
  framed?: boolean
  className?: string
  /** Whether the records may be shown as cards instead of rows. */
  views?: boolean
  viewKey?: string
  renderCard?: (record: T) => ReactNode
  toolbar?: ReactNode
}

export function DataTable<T>({
  loading = false,
  loadingRowCount = 5,
  stickyHeader = false,
  framed = true,
  views = true,
  viewKey,
  renderCard,
  toolbar,
  className,
  ...list
}: DataTableProps<T>) {
  const { enabled, labels, mode, setMode } = useTableViewMode(viewKey ?? list.caption, views)
  const narrow = useMediaQuery(NARROW_SCREEN_QUERY) && views
  const { columns, sortKey, sortDirection, onSortChange } = list

  const table = (tableClass?: string) => (
    <TableRows {...list} {...{ loading, loadingRowCount, stickyHeader, framed }} className={tableClass} />
  )

  if (!narrow && !enabled) {
    if (!toolbar) return table(className)
    return (
      <div className="flex min-h-0 flex-col gap-3">
        <TableToolbar toolbar={toolbar} />
        {table(className)}
      </div>
    )
  }

  const cards = narrow || mode === 'grid'
  const sortable = onSortChange ? columns.filter(column => column.sortable) : []
  const sorts = cards && sortable.length > 0 && labels
  const switches = !narrow && labels
  return (
    <div
      data-table-cards={cards ? '' : undefined}
      className={joinClasses('@container flex min-h-0 flex-col gap-3', className)}
    >
      {(toolbar || sorts || switches) && (
        <TableToolbar toolbar={toolbar}>
          {sorts && onSortChange && (
            <SortControl label={labels.sortBy} columns={sortable} {...{ sortKey, sortDirection, onSortChange }} />
          )}
          {switches && <ViewSwitch labels={labels} shown={cards ? 'grid' : 'list'} onChange={setMode} />}
        </TableToolbar>
      )}
      {cards ? (
        <TableCards
          {...list}
          {...{ renderCard, loading, loadingRowCount }}
          moreActions={narrow ? labels?.moreActions : undefined}
        />
      ) : (
        table()
      )}
    </div>
  )
}
