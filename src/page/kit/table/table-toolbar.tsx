import { ArrowDownWideNarrow, ArrowUpNarrowWide, LayoutGrid, List } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { IconButton } from '../controls/button'
import { Select } from '../fields/choice'
import type { TableColumn } from './table-columns'
import type { TableViewLabels, TableViewMode } from './table-view'

interface SortControlProps<T> {
  label: string
  columns: TableColumn<T>[]
  sortKey: string | undefined
  sortDirection: string | undefined
  onSortChange: (key: string) => void
}

/** Sorts the card view, which has no column headers to click. */
export function SortControl<T>({ label, columns, sortKey, sortDirection, onSortChange }: SortControlProps<T>) {
  const id = useId()
  const current = columns.find(column => column.key === sortKey)
  return (
    <div className="flex items-center gap-2">
      <label htmlFor={id} className="text-xs text-muted">
        {label}
      </label>
      <Select
        id={id}
        size="sm"
        value={current?.key ?? ''}
        onChange={event => {
          if (event.target.value) onSortChange(event.target.value)
        }}
      >
        {!current && <option value="">—</option>}
        {columns.map(({ key, header }) => (
          <option key={key} value={key}>
            {header}
          </option>
        ))}
      </Select>
      {current && (
        <IconButton
          size="sm"
          label={current.header}
          icon={sortDirection === 'asc' ? <ArrowUpNarrowWide /> : <ArrowDownWideNarrow />}
          onClick={() => onSortChange(current.key)}
        />
      )}
    </div>
  )
}

interface ViewSwitchProps {
  labels: TableViewLabels
  shown: TableViewMode
  onChange: (mode: TableViewMode) => void
}

export function ViewSwitch({ labels, shown, onChange }: ViewSwitchProps) {
  const views = [
    { mode: 'list', icon: <List /> },
    { mode: 'grid', icon: <LayoutGrid /> },
  ] as const
  return (
    <div role="group" aria-label={labels.group} className="flex gap-0.5">
      {views.map(({ mode, icon }) => (
        <IconButton
          key={mode}
          size="sm"
          label={labels[mode]}
          icon={icon}
          aria-pressed={shown === mode}
          onClick={() => onChange(mode)}
        />
      ))}
    </div>
  )
}

export function TableToolbar({ toolbar, children }: { toolbar: ReactNode; children?: ReactNode }) {
  return (
    <div data-table-toolbar="" className="flex flex-wrap items-end justify-end gap-x-4 gap-y-2">
      {toolbar && <div className="min-w-0 flex-[1_1_20rem]">{toolbar}</div>}
      {children}
    </div>
  )
}
