import type { ComponentProps } from 'react'
import { joinClasses } from '../base/classes'

const PILL =
  'inline-flex h-5 shrink-0 items-center gap-1.25 rounded-full px-1.75 text-2xs leading-none font-semibold whitespace-nowrap forced-colors:border'

const NEUTRAL = 'border border-line bg-surface-sunken text-muted'

const STATUS = {
  success: 'bg-success text-success-text',
  warning: 'bg-warning text-warning-text',
  danger: 'bg-danger text-danger-text',
  info: 'bg-info text-info-text',
  neutral: NEUTRAL,
}

export type Status = keyof typeof STATUS

export interface BadgeProps extends ComponentProps<'span'> {
  variant?: 'neutral' | 'accent'
}

export function Badge({ variant = 'neutral', className, ...rest }: BadgeProps) {
  return (
    <span
      {...rest}
      className={joinClasses(PILL, variant === 'accent' ? 'bg-accent-tint-strong text-info-text' : NEUTRAL, className)}
    />
  )
}

export interface StatusBadgeProps extends Omit<ComponentProps<'span'>, 'children'> {
  status: Status
  label: string
}

export function StatusBadge({ status, label, className, ...rest }: StatusBadgeProps) {
  return (
    <span {...rest} className={joinClasses(PILL, STATUS[status], className)}>
      <span aria-hidden="true" className="size-1.5 rounded-full bg-current" />
      {label}
    </span>
  )
}
