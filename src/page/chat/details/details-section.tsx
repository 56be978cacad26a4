import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'

interface DetailsSectionProps {
  icon?: LucideIcon
  title: string
  children: ReactNode
}

export function DetailsSection({ icon: Icon, title, children }: DetailsSectionProps) {
  return (
    <section aria-label={title}>
      <h3 className="mb-2 flex items-center gap-1.5 text-xs text-muted">
        {Icon && <Icon aria-hidden="true" className="size-3.5" />}
        {title}
      </h3>
      {children}
    </section>
  )
}
