import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { dateInZone } from '../../dates'
import { useToday } from '../../desktop/clock'
import { useI18n } from '../../i18n'
import { APP_ACCENT_CLASSES, Badge, joinClasses } from '../../kit'

export const ListSection = ({ label, children }: { label: string; children: ReactNode }) => (
  <section aria-label={label}>
    <h2 className="px-2.5 pt-3 pb-1 text-xs font-medium text-subtle">{label}</h2>
    {children}
  </section>
)

interface ListRowProps {
  isCurrent: boolean
  onClick: () => void
  /** A picture, then the text. */
  children: ReactNode
}

export const ListRow = ({ isCurrent, onClick, children }: ListRowProps) => (
  <button
    type="button"
    aria-current={isCurrent || undefined}
    onClick={onClick}
    className={joinClasses(
      'grid w-full scroll-my-3 grid-cols-[auto_minmax(0,1fr)] items-center gap-x-2.5 rounded-lg px-2.5 py-1.75 text-start',
      'hover:bg-hover active:bg-press aria-[current]:bg-surface-chosen aria-[current]:shadow-chip',
      APP_ACCENT_CLASSES.focus,
    )}
  >
    {children}
  </button>
)

export const Mark = ({ icon: Icon, label }: { icon: LucideIcon; label: string }) => (
  <span role="img" aria-label={label} title={label} className="shrink-0 font-normal text-subtle">
    <Icon aria-hidden="true" className="size-3" />
  </span>
)

/** For `RowTime`. Each list asks once for all its rows. */
export const useCalendarToday = (): string => useToday(useI18n().dates.timeZone)

/** When a message was written: today its time, before that its day. */
export function RowTime({ at, today }: { at: string; today: string }) {
  const { format, dates } = useI18n()
  return (
    <time dateTime={at} className="text-2xs text-subtle tabular-nums">
      {dateInZone(at, dates.timeZone) === today ? format.time(at) : format.date(at, { day: 'numeric', month: 'short' })}
    </time>
  )
}

export const UnreadBadge = ({ count }: { count: number }) => (
  <Badge variant="accent" className="ms-1.5 h-4! px-1.5! tabular-nums">
    {useI18n().format.number(count)}
  </Badge>
)
