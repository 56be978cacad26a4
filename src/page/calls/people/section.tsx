import type { ComponentProps, ReactNode } from 'react'
import { Avatar, EndKept } from '../../kit'

export const Section = ({
  title,
  help,
  children,
  ...rest
}: ComponentProps<'section'> & { title: string; help?: string }) => (
  <section {...rest} aria-label={title} className="flex flex-col gap-2">
    <div>
      <h3 className="text-sm">{title}</h3>
      {help && <p className="text-xs text-muted">{help}</p>}
    </div>
    {children}
  </section>
)

interface PersonRowProps {
  name: string
  /** Shown in place of the name. */
  label?: string
  note?: string
  /** The buttons. */
  children: ReactNode
}

export const PersonRow = ({ name, label = name, note, children }: PersonRowProps) => (
  <div role="group" aria-label={label} className="flex flex-wrap items-center justify-end gap-x-2 gap-y-1">
    <Avatar name={name || '?'} size="sm" />
    <div className="flex min-w-20 flex-1 flex-col items-start">
      <EndKept className="text-sm font-medium">{label}</EndKept>
      {note && <span className="text-xs text-muted">{note}</span>}
    </div>
    <div className="flex items-center gap-1">{children}</div>
  </div>
)
