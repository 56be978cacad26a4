import type { ComponentProps } from 'react'
import { joinClasses } from '../base/classes'

const VARIANT = {
  text: 'h-4 w-full rounded-sm',
  circle: 'size-10 shrink-0 rounded-full',
  rect: 'h-24 w-full rounded-lg',
}

export interface SkeletonProps extends ComponentProps<'div'> {
  variant?: keyof typeof VARIANT
}

/** A placeholder for content that is still loading. */
export function Skeleton({ variant = 'text', className, ...rest }: SkeletonProps) {
  return (
    <div
      {...rest}
      aria-hidden="true"
      className={joinClasses('animate-pulse bg-press motion-reduce:animate-none', VARIANT[variant], className)}
    />
  )
}
