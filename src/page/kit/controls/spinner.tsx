import { LoaderCircle } from 'lucide-react'
import type { ComponentProps } from 'react'
import { joinClasses } from '../base/classes'

export const Spinner = ({ className = 'size-4' }: { className?: string }) => (
  <LoaderCircle
    aria-hidden="true"
    className={joinClasses('shrink-0 animate-spin motion-reduce:animate-none', className)}
  />
)

/** Says what is being waited for. */
export const WaitLine = ({ children, className, ...rest }: ComponentProps<'p'>) => (
  <p {...rest} role="status" className={joinClasses('flex items-center gap-2 text-sm text-muted', className)}>
    <Spinner />
    {children}
  </p>
)

export const FullPageSpinner = ({ label }: { label: string }) => (
  <div role="status" className="flex h-full min-h-40 flex-1 items-center justify-center text-subtle">
    <Spinner className="size-6" />
    <span className="sr-only">{label}</span>
  </div>
)
