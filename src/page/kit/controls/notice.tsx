import { CircleAlert, CircleCheck, Info, TriangleAlert, X } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { IconButton } from './button'

const VARIANT = {
  info: { Icon: Info, box: 'border-info-line bg-info', icon: 'text-info-text' },
  success: { Icon: CircleCheck, box: 'border-success-line bg-success', icon: 'text-success-text' },
  warning: { Icon: TriangleAlert, box: 'border-warning-line bg-warning', icon: 'text-warning-text' },
  danger: { Icon: CircleAlert, box: 'border-danger-line bg-danger', icon: 'text-danger-text' },
}

export interface NoticeProps extends Omit<ComponentProps<'div'>, 'title'> {
  variant?: keyof typeof VARIANT
  title?: ReactNode
  onDismiss?: () => void
  dismissLabel?: string
}

export function Notice({
  variant = 'info',
  title,
  onDismiss,
  dismissLabel,
  className,
  children,
  ...rest
}: NoticeProps) {
  const { Icon, box, icon } = VARIANT[variant]
  const urgent = variant === 'danger' || variant === 'warning'
  return (
    <div
      role={urgent ? 'alert' : 'status'}
      {...rest}
      className={joinClasses('flex items-start gap-2.5 rounded-lg border px-3 py-2.5 text-text', box, className)}
    >
      <Icon aria-hidden="true" className={joinClasses('mt-px size-4.5 shrink-0', icon)} />
      <div className="min-w-0 flex-1 wrap-break-word">
        {title && <p className="font-semibold">{title}</p>}
        {children && <div className="text-sm text-muted">{children}</div>}
      </div>
      {onDismiss && dismissLabel && (
        <IconButton
          size="sm"
          label={dismissLabel}
          icon={<X />}
          onClick={onDismiss}
          className="-me-1.5 my-[calc((var(--leading-base)-var(--control-height-sm))/2)]"
        />
      )}
    </div>
  )
}
