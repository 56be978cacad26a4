import { Children, isValidElement, type ReactNode } from 'react'
import { joinClasses } from '../../kit'

type Kind = 'charts' | 'cards'

/** An odd item out spans the row, so that no cell stays empty. */
function columnsOf(kind: Kind, count: number): string {
  if (count <= 1) return ''
  if (kind === 'charts') return 'lg:grid-cols-2 lg:*:last:odd:col-span-2'
  if (count % 3 === 0) return 'md:grid-cols-2 md:max-lg:*:last:odd:col-span-2 lg:grid-cols-3'
  return 'md:grid-cols-2 md:*:last:odd:col-span-2'
}

/** A grid of the items that are present. Each needs a key. */
export function DashboardRow({ kind, items }: { kind: Kind; items: ReactNode[] }) {
  const present = Children.toArray(items).filter(isValidElement)
  if (present.length === 0) return null
  return (
    <div data-dashboard-row={kind} className={joinClasses('grid gap-4', columnsOf(kind, present.length))}>
      {present}
    </div>
  )
}
