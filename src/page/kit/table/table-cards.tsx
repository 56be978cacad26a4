import { Ellipsis } from 'lucide-react'
import { type ReactNode, useId, useRef, useState } from 'react'
import { joinClasses } from '../base/classes'
import { APP_ACCENT_CLASSES } from '../base/styles'
import { IconButton } from '../controls/button'
import { Skeleton } from '../controls/skeleton'
import { useGrowingList } from './growing-list'
import { type TableListProps, rowActivation, splitColumns } from './table-columns'

interface CardActionsToggleProps {
  title: ReactNode
  actions: ReactNode
  label: string
}

/** A card's title with its actions folded away behind a button, where a finger has little room. */
function CardActionsToggle({ title, actions, label }: CardActionsToggleProps) {
  const id = useId()
  const [open, setOpen] = useState(false)
  return (
    <>
      <div className="flex items-start gap-2">
        <div data-card-title="" className="min-w-0 flex-1 font-medium">
          {title}
        </div>
        <IconButton
          data-card-more=""
          label={label}
          icon={<Ellipsis />}
          aria-expanded={open}
          aria-controls={open ? id : undefined}
          onClick={event => {
            event.stopPropagation()
            setOpen(!open)
          }}
          onKeyDown={event => {
            if (event.key === 'Enter' || event.key === ' ') event.stopPropagation()
          }}
          className="-my-2 -me-2 size-11!"
        />
      </div>
      {open && (
        <div id={id} data-card-actions="" className="flex flex-wrap justify-end gap-1 border-t pt-2">
          {actions}
        </div>
      )}
    </>
  )
}

export interface TableCardsProps<T> extends TableListProps<T> {
  loading: boolean
  loadingRowCount: number
  renderCard: ((record: T) => ReactNode) | undefined
  /** Labels the button that expands the actions; without it they are shown at the bottom of the card. */
  moreActions: string | undefined
}

const CARD =
  'flex min-w-0 flex-col gap-2 rounded-(--card-radius) [border:var(--card-border)] bg-(--card-background) p-3.5'

export function TableCards<T>(props: TableCardsProps<T>) {
  const { caption, columns, data, getRowId, loading, loadingRowCount, emptyState, onRowClick, renderCard } = props
  const list = useRef<HTMLUListElement>(null)
  const drawn = useGrowingList(data, list)
  if (!loading && data.length === 0) return emptyState
  const parts = splitColumns(columns)
  return (
    <ul
      ref={list}
      aria-label={caption}
      aria-busy={loading}
      className="grid grid-cols-1 gap-3 @xl:grid-cols-2 @4xl:grid-cols-3 @6xl:grid-cols-4"
    >
      {loading
        ? Array.from({ length: loadingRowCount }, (_, at) => (
            <li key={at} className={CARD}>
              <Skeleton className="max-w-2/3" />
              <Skeleton />
              <Skeleton className="max-w-1/2" />
            </li>
          ))
        : drawn.map(record => (
            <li
              key={getRowId(record)}
              {...rowActivation(record, onRowClick)}
              className={joinClasses(
                !renderCard && CARD,
                onRowClick && 'cursor-pointer rounded-(--card-radius) hover:border-line-strong',
                onRowClick && APP_ACCENT_CLASSES.focus,
              )}
            >
              {renderCard ? renderCard(record) : <CardContent record={record} {...parts} more={props.moreActions} />}
            </li>
          ))}
    </ul>
  )
}

interface CardContentProps<T> extends ReturnType<typeof splitColumns<T>> {
  record: T
  more: string | undefined
}

function CardContent<T>({ record, title, details, actions, more }: CardContentProps<T>) {
  const buttons = actions.map(column => <span key={column.key}>{column.render(record)}</span>)
  const folded = more && title && actions.length > 0
  return (
    <>
      {folded ? (
        <CardActionsToggle title={title.render(record)} actions={buttons} label={more} />
      ) : (
        title && (
          <div data-card-title="" className="font-medium">
            {title.render(record)}
          </div>
        )
      )}
      {details.length > 0 && (
        <dl className="flex flex-col gap-1 text-sm">
          {details.map(column => (
            <div key={column.key} className="flex items-baseline justify-between gap-3 has-[dd:empty]:hidden">
              <dt className="shrink-0 text-xs text-muted">{column.header}</dt>
              <dd className={joinClasses('min-w-0 text-end wrap-break-word', column.align === 'end' && 'tabular-nums')}>
                {column.render(record)}
              </dd>
            </div>
          ))}
        </dl>
      )}
      {!folded && actions.length > 0 && (
        <div data-card-actions="" className="mt-auto flex flex-wrap justify-end gap-1">
          {buttons}
        </div>
      )}
    </>
  )
}
