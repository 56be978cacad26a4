import { ChevronLeft, ChevronRight } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { IconButton } from '../../kit'

interface PagerProps {
  /** From 1. */
  page: number
  pages: number
  previousLabel: string
  nextLabel: string
  /** Without it, the pager only says which page shows. */
  onPage: ((page: number) => void) | undefined
}

export function Pager({ page, pages, previousLabel, nextLabel, onPage }: PagerProps) {
  const t = useTranslate()
  return (
    <div className="flex shrink-0 items-center justify-center gap-1.5 text-sm text-stage-muted tabular-nums rtl:[&_svg]:-scale-x-100">
      {onPage && (
        <IconButton
          size="sm"
          label={previousLabel}
          icon={<ChevronLeft />}
          disabled={page <= 1}
          onClick={() => onPage(page - 1)}
        />
      )}
      <span>{t('meetings.call.page', { page, pages })}</span>
      {onPage && (
        <IconButton
          size="sm"
          label={nextLabel}
          icon={<ChevronRight />}
          disabled={page >= pages}
          onClick={() => onPage(page + 1)}
        />
      )}
    </div>
  )
}
