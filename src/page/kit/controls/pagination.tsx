import { ChevronLeft, ChevronRight } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { joinClasses } from '../base/classes'
import { APP_ACCENT_CLASSES } from '../base/styles'
import { IconButton } from './button'

/** At most five page numbers around the current one. */
export function pageWindow(page: number, count: number): number[] {
  const first = Math.max(1, Math.min(page - 2, count - 4))
  const last = Math.min(count, Math.max(page + 2, 5))
  return Array.from({ length: last - first + 1 }, (_, at) => first + at)
}

export interface PaginationProps {
  page: number
  /**
   * Undefined while the page loads. The numbers stay meanwhile, as the pressed one has the focus. Another list, such as
   * that of a new search, needs another `key`.
   */
  pageCount: number | undefined
  onPageChange: (page: number) => void
  navLabel: string
  previousLabel: string
  nextLabel: string
  summary?: (page: number, pageCount: number) => ReactNode
  className?: string
}

export function Pagination({
  page,
  pageCount: known,
  onPageChange,
  navLabel,
  previousLabel,
  nextLabel,
  summary,
  className,
}: PaginationProps) {
  const [held, setHeld] = useState(1)
  const pageCount = known ?? held
  if (pageCount !== held) setHeld(pageCount)
  if (pageCount <= 1) return null
  return (
    <nav
      aria-label={navLabel}
      className={joinClasses('flex flex-wrap items-center justify-between gap-x-4 gap-y-2', className)}
    >
      {summary && <span className="text-sm text-muted">{summary(page, pageCount)}</span>}
      <ul className="flex items-center gap-0.5">
        <li>
          <IconButton
            size="sm"
            label={previousLabel}
            icon={<ChevronLeft className="rtl:-scale-x-100" />}
            disabled={page <= 1}
            onClick={() => onPageChange(page - 1)}
          />
        </li>
        {pageWindow(page, pageCount).map(number => (
          <li key={number}>
            <button
              type="button"
              aria-current={number === page ? 'page' : undefined}
              onClick={() => onPageChange(number)}
              className={joinClasses(
                'size-8 rounded-md tabular-nums hover:bg-hover active:bg-press aria-[current]:bg-accent-tint aria-[current]:font-semibold aria-[current]:text-accent-strong pointer-coarse:size-11',
                APP_ACCENT_CLASSES.focus,
              )}
            >
              {number}
            </button>
          </li>
        ))}
        <li>
          <IconButton
            size="sm"
            label={nextLabel}
            icon={<ChevronRight className="rtl:-scale-x-100" />}
            disabled={page >= pageCount}
            onClick={() => onPageChange(page + 1)}
          />
        </li>
      </ul>
    </nav>
  )
}
