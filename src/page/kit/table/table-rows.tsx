import { ArrowDown, ArrowUp, ChevronsUpDown } from 'lucide-react'
import { useRef } from 'react'
import { joinClasses } from '../base/classes'
import { useOverflow } from '../base/overflow'
import { APP_ACCENT_CLASSES } from '../base/styles'
import { Skeleton } from '../controls/skeleton'
import { useGrowingList } from './growing-list'
import { type TableColumn, type TableListProps, ALIGN, rowActivation } from './table-columns'

export interface TableRowsProps<T> extends TableListProps<T> {
  loading: boolean
  loadingRowCount: number
  stickyHeader: boolean
  framed: boolean
  className: string | undefined
}

// Cells use the card's padding, so that their text lines up with the content around.
const CELL = 'px-(--card-padding)'
const LINE = 'border-b group-last/row:border-b-0'

export function TableRows<T>(props: TableRowsProps<T>) {
  const { caption, columns, data, getRowId, loading, onRowClick, framed, className } = props
  const frame = useRef<HTMLDivElement>(null)
  const scrolls = useOverflow(true, frame)
  const body = useRef<HTMLTableSectionElement>(null)
  const drawn = useGrowingList(data, body)
  return (
    <div
      ref={frame}
      data-table-frame={framed ? '' : undefined}
      {...(scrolls && { tabIndex: 0, role: 'group', 'aria-label': caption })}
      className={joinClasses(
        'min-h-0 -outline-offset-2',
        // A sticky header sticks to the nearest scroll container, so this box becomes one only when it overflows.
        scrolls ? 'overflow-auto' : 'overflow-clip',
        framed && 'rounded-(--card-radius) [border:var(--card-border)] bg-(--card-background)',
        className,
      )}
    >
      <table
        aria-rowcount={drawn.length < data.length ? data.length + 1 : undefined}
        className="w-full border-separate border-spacing-0 text-start"
      >
        <caption className="sr-only">{caption}</caption>
        <thead>
          <tr>
            {columns.map(column => (
              <HeaderCell key={column.key} column={column} {...props} />
            ))}
          </tr>
        </thead>
        <tbody ref={body}>
          {loading &&
            Array.from({ length: props.loadingRowCount }, (_, at) => (
              <tr key={at} className="group/row">
                {columns.map(({ key }) => (
                  <td key={key} className={joinClasses('h-10', CELL, LINE)}>
                    <Skeleton />
                  </td>
                ))}
              </tr>
            ))}
          {!loading && data.length === 0 && (
            <tr>
              <td colSpan={columns.length} className={CELL}>
                {props.emptyState}
              </td>
            </tr>
          )}
          {!loading &&
            drawn.map(record => (
              <tr
                key={getRowId(record)}
                {...rowActivation(record, onRowClick)}
                className={joinClasses(
                  'group/row',
                  onRowClick && 'cursor-pointer -outline-offset-2 hover:bg-hover active:bg-press',
                )}
              >
                {columns.map(({ key, align = 'start', render }) => (
                  <td key={key} className={joinClasses('h-10 py-1.5 pointer-coarse:h-11', CELL, LINE, ALIGN[align])}>
                    {render(record)}
                  </td>
                ))}
              </tr>
            ))}
        </tbody>
      </table>
    </div>
  )
}

type HeaderCellProps<T> = { column: TableColumn<T> } & Pick<
  TableRowsProps<T>,
  'sortKey' | 'sortDirection' | 'onSortChange' | 'stickyHeader'
>

function HeaderCell<T>({ column, sortKey, sortDirection, onSortChange, stickyHeader }: HeaderCellProps<T>) {
  const { key, header, sortable, width, align = 'start', headerHidden } = column
  const direction = sortDirection === 'asc' ? 'ascending' : 'descending'
  const sorted = key === sortKey ? direction : 'none'
  const Icon = { ascending: ArrowUp, descending: ArrowDown, none: ChevronsUpDown }[sorted]
  return (
    <th
      scope="col"
      aria-sort={sortable ? sorted : undefined}
      style={{ width }}
      className={joinClasses(
        'h-9 border-b text-xs font-medium whitespace-nowrap text-muted',
        CELL,
        ALIGN[align],
        stickyHeader && 'sticky top-0 z-1 bg-surface-raised',
      )}
    >
      {sortable && onSortChange ? (
        <button
          type="button"
          onClick={() => onSortChange(key)}
          className={joinClasses(
            '-mx-1.5 inline-flex h-7 items-center gap-1 rounded-sm px-1.5 hover:bg-hover hover:text-text active:bg-press pointer-coarse:h-11',
            APP_ACCENT_CLASSES.focus,
            align === 'end' && 'flex-row-reverse',
            sorted !== 'none' && 'text-text',
          )}
        >
          <span className={headerHidden ? 'sr-only' : undefined}>{header}</span>
          <Icon aria-hidden="true" className={joinClasses('size-3.5', sorted === 'none' && 'text-subtle')} />
        </button>
      ) : (
        <span className={headerHidden ? 'sr-only' : undefined}>{header}</span>
      )}
    </th>
  )
}
