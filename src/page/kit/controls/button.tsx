import type { ComponentProps, ElementType, ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { APP_ACCENT_CLASSES, CONTROL_HEIGHT, RECORD_LAYOUT, type ControlSize } from '../base/styles'
import { Spinner } from './spinner'

export type ButtonVariant = 'primary' | 'secondary' | 'ghost' | 'danger' | 'link'

// A press shows at once; only the release is animated.
const MOTION = 'transition-colors duration-(--duration-fast) active:transition-none'

const DISABLED = 'disabled:cursor-not-allowed disabled:opacity-50'

const VARIANT: Record<ButtonVariant, string> = {
  primary:
    'bg-emphasis bg-(image:--emphasis-gradient) font-semibold text-on-emphasis shadow-glow not-disabled:hover:bg-emphasis-hover not-disabled:hover:bg-none not-disabled:active:bg-emphasis-active not-disabled:active:bg-none forced-colors:border',
  secondary:
    'border border-line-strong bg-surface-raised font-medium text-text not-disabled:hover:border-line-control not-disabled:active:bg-surface-sunken aria-pressed:bg-accent-tint aria-pressed:text-accent',
  ghost: 'font-medium text-text not-disabled:hover:bg-surface-sunken not-disabled:active:bg-press [&>svg]:text-muted',
  danger:
    'bg-danger-emphasis font-semibold text-white not-disabled:hover:brightness-95 not-disabled:active:brightness-90 forced-colors:border',
  link: 'rounded-xs font-medium text-accent not-disabled:hover:underline',
}

const SIZE: Record<ControlSize, string> = {
  sm: 'px-2.5 text-sm',
  md: 'px-3.5 text-sm',
  lg: 'px-4.5 text-base',
}

export interface ButtonLook {
  variant?: ButtonVariant
  size?: ControlSize
  fullWidth?: boolean
  className?: string
}

export function buttonClasses({ variant = 'primary', size = 'md', fullWidth = false, className }: ButtonLook): string {
  const link = variant === 'link'
  return joinClasses(
    'inline-flex items-center justify-center gap-1.5 leading-none whitespace-nowrap select-none [&>svg]:size-4 [&>svg]:shrink-0',
    APP_ACCENT_CLASSES.focus,
    MOTION,
    !link && 'rounded-md',
    !link && CONTROL_HEIGHT[size],
    link ? (size === 'lg' ? 'text-base' : 'text-sm') : SIZE[size],
    VARIANT[variant],
    fullWidth && 'w-full',
    className,
  )
}

export interface ButtonProps extends ComponentProps<'button'>, ButtonLook {
  loading?: boolean
  leadingIcon?: ReactNode
  trailingIcon?: ReactNode
}

export function Button({
  variant,
  size,
  fullWidth,
  className,
  loading = false,
  disabled,
  leadingIcon,
  trailingIcon,
  type = 'button',
  children,
  ...rest
}: ButtonProps) {
  return (
    <button
      {...rest}
      type={type}
      disabled={loading || disabled}
      aria-busy={loading || undefined}
      className={joinClasses(buttonClasses({ variant, size, fullWidth }), DISABLED, className)}
    >
      {loading ? <Spinner /> : leadingIcon}
      {children}
      {!loading && trailingIcon}
    </button>
  )
}

const ICON_VARIANT = {
  primary: 'bg-emphasis text-on-emphasis not-disabled:hover:bg-emphasis-hover not-disabled:active:bg-emphasis-active',
  secondary:
    'border border-line-strong bg-surface-raised text-text not-disabled:hover:border-line-control not-disabled:active:bg-surface-sunken aria-pressed:bg-accent-tint aria-pressed:text-accent',
  ghost:
    'text-muted not-disabled:hover:bg-surface-sunken not-disabled:hover:text-text not-disabled:active:bg-press aria-pressed:bg-accent-tint aria-pressed:text-accent',
  danger: 'text-danger-text not-disabled:hover:bg-danger not-disabled:active:bg-press',
}

const ICON_SIZE: Record<ControlSize, string> = {
  sm: 'size-(--control-height-sm) [&_svg]:size-4 [&_svg]:stroke-2',
  md: 'size-(--control-height-md) [&_svg]:size-5 [&_svg]:stroke-[1.75]',
  lg: 'size-(--control-height-lg) [&_svg]:size-5 [&_svg]:stroke-[1.75]',
}

export interface IconButtonProps extends Omit<ComponentProps<'button'>, 'children'> {
  label: string
  icon: ReactNode
  variant?: keyof typeof ICON_VARIANT
  size?: ControlSize
}

export function IconButton({
  label,
  icon,
  variant = 'ghost',
  size = 'md',
  type = 'button',
  className,
  ...rest
}: IconButtonProps) {
  return (
    <button
      {...rest}
      type={type}
      aria-label={label}
      title={label}
      className={joinClasses(
        'inline-flex shrink-0 items-center justify-center rounded-md',
        APP_ACCENT_CLASSES.focus,
        MOTION,
        DISABLED,
        ICON_SIZE[size],
        ICON_VARIANT[variant],
        className,
      )}
    >
      <span aria-hidden="true" className="contents">
        {icon}
      </span>
    </button>
  )
}

export interface ActionButtonProps extends Omit<ComponentProps<'button'>, 'children'> {
  icon: ReactNode
  label: ReactNode
  active?: boolean
}

/** A tile of a record's action row. */
export function ActionButton({ icon, label, active = false, type = 'button', className, ...rest }: ActionButtonProps) {
  return (
    <button
      {...rest}
      type={type}
      className={joinClasses(
        'flex flex-col items-center justify-center gap-1 rounded-lg border px-1 py-1.75 text-center text-xs leading-tight font-medium',
        RECORD_LAYOUT.actionTile,
        APP_ACCENT_CLASSES.focus,
        MOTION,
        DISABLED,
        active ? APP_ACCENT_CLASSES.open : joinClasses('border-line', APP_ACCENT_CLASSES.hover),
        className,
      )}
    >
      <span
        aria-hidden="true"
        className={joinClasses(
          'flex items-center justify-center text-xl leading-none [&>svg]:size-full [&>svg]:stroke-[1.75]',
          RECORD_LAYOUT.actionIcon,
          active ? 'text-accent' : 'text-muted',
        )}
      >
        {icon}
      </span>
      {label}
    </button>
  )
}

export interface ButtonLinkProps extends ComponentProps<'a'>, ButtonLook {
  /** The router's link component; defaults to a plain anchor. */
  as?: ElementType
  to?: string | object
  replace?: boolean
  state?: unknown
  leadingIcon?: ReactNode
  trailingIcon?: ReactNode
}

export function ButtonLink({
  as,
  to,
  href,
  replace,
  state,
  variant,
  size,
  fullWidth,
  className,
  leadingIcon,
  trailingIcon,
  children,
  ...rest
}: ButtonLinkProps) {
  const Link = as ?? 'a'
  const given = Object.entries({ to, href, replace, state }).filter(([, value]) => value !== undefined)
  const target = as ? Object.fromEntries(given) : { href: href ?? (typeof to === 'string' ? to : undefined) }
  return (
    <Link {...rest} {...target} data-button-link="" className={buttonClasses({ variant, size, fullWidth, className })}>
      {leadingIcon}
      {children}
      {trailingIcon}
    </Link>
  )
}
