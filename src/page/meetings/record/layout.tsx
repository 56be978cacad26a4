import type { ComponentProps, ReactNode } from 'react'
import { joinClasses, RECORD_LAYOUT } from '../../kit'
import { MoreMenu, type MoreMenuProps } from './more-menu'

/** The pieces that lay one record out. Their widths follow the `RecordCard` around them, not the window. */

export const RecordCard = ({ className, ...rest }: ComponentProps<'section'>) => (
  <section {...rest} data-record="" className={joinClasses('@container', className)} />
)

interface RecordHeadingProps extends ComponentProps<'div'> {
  number?: ReactNode
  hideNumber?: boolean
  name: ReactNode
  sub?: ReactNode
  status?: ReactNode
  actions?: ReactNode
  level?: number
  numberProps?: ComponentProps<'span'>
  subProps?: ComponentProps<'p'>
}

export function RecordHeading({
  number,
  hideNumber = false,
  name,
  sub,
  status,
  actions,
  level = 2,
  numberProps,
  subProps,
  ...rest
}: RecordHeadingProps) {
  const Heading = level === 2 ? 'h2' : 'h3'
  return (
    <div {...rest} className="flex flex-wrap items-center gap-x-3.5 gap-y-2">
      <div className="flex min-w-0 items-center gap-3.5">
        {number && !hideNumber && (
          <span
            {...numberProps}
            dir="auto"
            className={joinClasses(
              'flex shrink-0 items-center rounded-md bg-accent-tint px-2.5 text-lg font-semibold text-accent-strong tabular-nums',
              RECORD_LAYOUT.chip,
            )}
          >
            {number}
          </span>
        )}
        <div className="min-w-0">
          <Heading className="text-2xl tracking-(--tracking-tight) wrap-anywhere">{name}</Heading>
          {sub && (
            <p {...subProps} className="text-muted">
              {sub}
            </p>
          )}
        </div>
      </div>
      {status && (
        <div data-record-status="" className="flex flex-wrap items-center gap-1.5">
          {status}
        </div>
      )}
      {actions && <div className="ms-auto">{actions}</div>}
    </div>
  )
}

export function ActionRow({
  label,
  more,
  children,
  ...rest
}: ComponentProps<'div'> & { label: string; more?: MoreMenuProps }) {
  return (
    <div
      {...rest}
      role="group"
      aria-label={label}
      className="grid auto-rows-fr grid-cols-[repeat(auto-fill,var(--record-action-width))] gap-2"
    >
      {children}
      {more && more.items.length > 0 && <MoreMenu {...more} />}
    </div>
  )
}

export const RecordBody = ({ rail, children, ...rest }: ComponentProps<'div'> & { rail?: ReactNode }) => (
  <div {...rest} className={joinClasses('grid gap-x-6 gap-y-4', !!rail && '@4xl:grid-cols-[minmax(0,1fr)_15.625rem]')}>
    <div className="min-w-0">{children}</div>
    {rail}
  </div>
)

export const AboutRail = ({ label, children, ...rest }: ComponentProps<'aside'> & { label: string }) => (
  <aside {...rest} aria-label={label}>
    <dl className="flex flex-wrap gap-x-10 gap-y-3.5 @4xl:flex-col">{children}</dl>
  </aside>
)

export const Fact = ({
  label,
  note,
  children,
  ...rest
}: ComponentProps<'div'> & { label: string; note?: ReactNode }) => (
  <div {...rest} className="min-w-0">
    <dt className="text-2xs font-semibold text-subtle uppercase ltr:tracking-[0.04em]">{label}</dt>
    <dd className="wrap-anywhere">
      {children}
      {note && <p className="text-xs text-muted">{note}</p>}
    </dd>
  </div>
)

export const FactGrid = ({ children, ...rest }: ComponentProps<'div'>) => (
  <div {...rest} className="@container">
    <div className={joinClasses('grid @2xl:grid-cols-2', RECORD_LAYOUT.gap)}>{children}</div>
  </div>
)

interface FactBoxProps extends Omit<ComponentProps<'section'>, 'title'> {
  title: ReactNode
  actions?: ReactNode
  hint?: ReactNode
  level?: number
  picture?: ReactNode
}

export function FactBox({ title, actions, hint, level = 3, picture, children, ...rest }: FactBoxProps) {
  const Heading = level === 3 ? 'h3' : 'h4'
  return (
    <section {...rest} className="flex min-w-0 flex-col gap-2.5 rounded-lg border px-4 py-3.5">
      <div className="flex items-center gap-2.5">
        {picture && <span data-box-picture="">{picture}</span>}
        <Heading className="flex-1">{title}</Heading>
        {actions}
      </div>
      {children}
      {hint && <p className="mt-auto text-xs text-muted">{hint}</p>}
    </section>
  )
}
