import { X } from 'lucide-react'
import type { ComponentProps } from 'react'
import { IconButton, joinClasses } from '../kit'

interface SidePanelProps extends ComponentProps<'aside'> {
  title: string
  closeLabel: string
  onClose: () => void
}

/** The frame of a panel beside the call. A `className` gives it another place and size. */
export function SidePanel({ title, closeLabel, onClose, className = 'me-4 w-82', children, ...rest }: SidePanelProps) {
  return (
    <aside
      {...rest}
      aria-label={title}
      className={joinClasses(
        'flex min-h-0 shrink-0 flex-col rounded-xl bg-stage-panel [--surface-raised:var(--stage-panel)]',
        className,
      )}
    >
      <header className="flex h-12 shrink-0 items-center justify-between ps-4 pe-2.5">
        <h2>{title}</h2>
        <IconButton size="sm" label={closeLabel} icon={<X />} onClick={onClose} />
      </header>
      {children}
    </aside>
  )
}
