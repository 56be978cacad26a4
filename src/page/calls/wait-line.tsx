import { LoaderCircle } from 'lucide-react'
import type { ReactNode } from 'react'
import { joinClasses } from '../kit'

export const Spinner = () => (
  <LoaderCircle aria-hidden="true" className="size-4 shrink-0 animate-spin motion-reduce:animate-none" />
)

/** Says what is being waited for. */
export const WaitLine = ({ children, className }: { children: ReactNode; className?: string }) => (
  <p role="status" className={joinClasses('flex items-center gap-2 text-sm text-muted', className)}>
    <Spinner />
    {children}
  </p>
)
