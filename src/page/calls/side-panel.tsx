import { X } from 'lucide-react'
import type { ComponentProps } from 'react'
import { IconButton } from '../kit'

interface SidePanelProps extends ComponentProps<'aside'> {
  title: string
  closeLabel: string
  onClose: () => void
}

/** The frame of a panel beside the call. */
export function SidePanel({ title, closeLabel, onClose, children, ...rest }: SidePanelProps) {
  return (
    <aside
      {...rest}
      aria-label={title}
      className="me-4 flex min-h-0 w-82 shrink-0 flex-col rounded-xl bg-stage-panel [--surface-raised:var(--stage-panel)]"
    >
      <header className="flex h-12 shrink-0 items-center justify-between ps-4 pe-2.5">
        <h2>{title}</h2>
        <IconButton size="sm" label={closeLabel} icon={<X />} onClick={onClose} />
      </header>
      {children}
    </aside>
  )
}
