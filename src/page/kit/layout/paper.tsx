import type { ReactNode } from 'react'

/** The sheet on which a screen lies; what is longer than the window scrolls on it. */
export const Paper = ({ children }: { children: ReactNode }) => (
  <div className="relative flex min-w-0 flex-1 flex-col overflow-auto rounded-xl bg-surface-raised shadow-paper">
    {children}
  </div>
)
