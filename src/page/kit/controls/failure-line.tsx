import type { ComponentProps } from 'react'
import { joinClasses } from '../base/classes'

/** What failed, in one line at the place where it failed. */
export const FailureLine = ({ className, ...rest }: ComponentProps<'p'>) => (
  <p {...rest} role="alert" className={joinClasses('text-xs wrap-break-word text-danger-text', className)} />
)
