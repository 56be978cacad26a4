import { type ReactNode, createContext, useContext, useMemo, useState } from 'react'

export type TableViewMode = 'list' | 'grid'

export interface TableViewLabels {
  group: string
  list: string
  grid: string
  sortBy: string
  moreActions: string
}

const TABLE_VIEW_STORAGE_PREFIX = 'velto.tableView'

const TableViewContext = createContext<{ labels: TableViewLabels; scope: string } | null>(null)

export interface TableViewProviderProps {
  labels: TableViewLabels
  /** Identifies the company and user whose view choices are stored. */
  scope?: string | undefined
  children?: ReactNode
}

export function TableViewProvider({ labels, scope, children }: TableViewProviderProps) {
  const { group, list, grid, sortBy, moreActions } = labels
  const value = useMemo(
    () => ({ labels: { group, list, grid, sortBy, moreActions }, scope: scope || 'anonymous' }),
    [group, list, grid, sortBy, moreActions, scope],
  )
  return <TableViewContext value={value}>{children}</TableViewContext>
}

function readStored(key: string | null): TableViewMode {
  try {
    return key && localStorage.getItem(key) === 'grid' ? 'grid' : 'list'
  } catch {
    return 'list'
  }
}

export function useTableViewMode(tableKey: string, allowed: boolean) {
  const context = useContext(TableViewContext)
  const enabled = allowed && context !== null
  const storageKey = enabled ? [TABLE_VIEW_STORAGE_PREFIX, context.scope, tableKey].join(':') : null
  const [held, setHeld] = useState(() => ({ storageKey, mode: readStored(storageKey) }))
  const current = held.storageKey === storageKey ? held : { storageKey, mode: readStored(storageKey) }
  if (current !== held) setHeld(current)

  const setMode = (mode: TableViewMode) => {
    setHeld({ storageKey, mode })
    try {
      if (storageKey) localStorage.setItem(storageKey, mode)
    } catch {
      // Without storage the choice lasts until the page reloads.
    }
  }
  return { enabled, labels: context?.labels, mode: enabled ? current.mode : 'list', setMode }
}
