import type { ComponentProps, ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { CARD_SURFACE } from '../base/styles'

export interface SectionCardProps extends Omit<ComponentProps<'section'>, 'title'> {
  title: ReactNode
  note?: ReactNode
  actions?: ReactNode
  picture?: ReactNode
  padded?: boolean
  /** Of the title's heading: 2 directly under a page's title. */
  level?: 2 | 3
}

export function SectionCard({
  title,
  note,
  actions,
  picture,
  padded = true,
  level = 3,
  className,
  children,
  ...rest
}: SectionCardProps) {
  const Heading = `h${level}` as const
  return (
    <section {...rest} className={joinClasses('flex min-w-0 flex-col overflow-hidden', CARD_SURFACE, className)}>
      <header className="flex min-h-14 shrink-0 flex-wrap items-center justify-between gap-x-4 gap-y-1 border-b px-(--card-padding) py-2">
        <div className="flex min-w-0 items-center gap-2.5">
          {picture && (
            <span aria-hidden="true" data-box-picture="" className="shrink-0">
              {picture}
            </span>
          )}
          <div className="min-w-0">
            <Heading>{title}</Heading>
            {note && <p className="text-xs text-muted">{note}</p>}
          </div>
        </div>
        {actions && <div className="flex flex-wrap items-center gap-1">{actions}</div>}
      </header>
      <div className={joinClasses('min-w-0 flex-1', padded && 'p-(--card-padding)')}>{children}</div>
    </section>
  )
}
