import type { ReactNode } from 'react'
import { PageHead, type PageHeadProps } from '../kit'

interface ScreenFrameProps {
  head?: PageHeadProps
  children: ReactNode
}

/** The column of a meetings screen. The title stays outside the compact density, which would hide its clock. */
export function ScreenFrame({ head, children }: ScreenFrameProps) {
  return (
    <div className="mx-auto flex w-full max-w-(--page-max-width) flex-col gap-4">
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
