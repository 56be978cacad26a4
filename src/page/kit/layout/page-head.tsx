import { type ReactNode, createContext, useContext } from 'react'
import { joinClasses } from '../base/classes'
import { HeadClock } from './head-clock'

/** Lets an ancestor add an action to every page head, given the head's title. */
export const PageHeadAsideActionContext = createContext<((title: ReactNode) => ReactNode) | null>(null)
/** Lets an ancestor add to the line under every page head's title. */
export const PageHeadMetaContext = createContext<ReactNode>(null)

export interface PageHeadProps {
  title: ReactNode
  description?: ReactNode
  breadcrumb?: ReactNode
  actions?: ReactNode
  showClock?: boolean
  asideTitle?: string
  locale?: string
  className?: string
}

export function PageHead({
  title,
  description,
  breadcrumb,
  actions,
  showClock = true,
  asideTitle,
  locale,
  className,
}: PageHeadProps) {
  const asideAction = useContext(PageHeadAsideActionContext)?.(asideTitle ?? title)
  const meta = useContext(PageHeadMetaContext)
  return (
    <div className={joinClasses('flex flex-col gap-2', className)}>
      {breadcrumb}
      <div data-page-head-row="" className="flex flex-wrap items-start gap-x-6 gap-y-3">
        <div data-page-head-title="" className="min-w-0 flex-[1_1_16rem]">
          <h1 className="text-(length:--page-title-size) leading-(--leading-2xl) tracking-(--tracking-tight) wrap-break-word">
            {title}
          </h1>
          {description && <p className="text-muted">{description}</p>}
          {(showClock || meta) && (
            <div data-page-head-meta="" className="flex flex-wrap items-center gap-x-3 text-sm">
              {showClock && <HeadClock locale={locale} />}
              {meta}
            </div>
          )}
        </div>
        {(actions || asideAction) && (
          <div
            data-page-head-actions=""
            className="ms-auto flex flex-wrap items-end justify-end gap-2 [&_[data-button-link]]:h-(--control-height-md) [&_button]:h-(--control-height-md)"
          >
            {asideAction}
            {actions}
          </div>
        )}
      </div>
    </div>
  )
}
