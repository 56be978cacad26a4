import type { ReactNode } from 'react'
import { joinClasses, PageHead, type PageHeadProps } from '../kit'

interface ScreenFrameProps {
  head?: PageHeadProps
  /** A form stays narrower than what is looked at: its fields would only grow longer. */
  isForm?: boolean
  children: ReactNode
}

/** The column of a meetings screen. The title stays outside the compact density, which would hide its clock. */
export function ScreenFrame({ head, isForm = false, children }: ScreenFrameProps) {
  return (
    <div
      className={joinClasses('mx-auto flex w-full flex-col gap-4', isForm ? 'max-w-284' : 'max-w-(--page-max-width)')}
    >
      {head && <PageHead {...head} actions={head.actions && <Compact>{head.actions}</Compact>} />}
      <Compact>{children}</Compact>
    </div>
  )
}

const Compact = ({ children }: { children: ReactNode }) => (
  <div data-density="compact" className="contents">
    {children}
  </div>
)
