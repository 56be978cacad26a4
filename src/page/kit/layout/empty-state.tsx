import type { ReactNode } from 'react'
import { joinClasses } from '../base/classes'

export interface EmptyStateProps {
  icon?: ReactNode
  title: ReactNode
  /** `h1` where the state is the whole screen. */
  titleAs?: 'p' | 'h1'
  description?: ReactNode
  action?: ReactNode
  className?: string
}

export function EmptyState({ icon, title, titleAs: Title = 'p', description, action, className }: EmptyStateProps) {
  return (
    <div
      data-empty-state=""
      className={joinClasses('flex flex-col items-center gap-1 px-4 py-6 text-center', className)}
    >
      {icon && (
        <span
          aria-hidden="true"
          className="mb-2.5 flex size-14 items-center justify-center rounded-2xl border border-line bg-surface-sunken text-muted [&_svg]:size-6 [&_svg]:stroke-[1.5]"
        >
          {icon}
        </span>
      )}
      <Title className="font-semibold">{title}</Title>
      {description && <p className="max-w-sm text-muted">{description}</p>}
      {action && <div className="mt-2.5">{action}</div>}
    </div>
  )
}
