import type { ReactNode } from 'react'

/** The raised surface that holds a screen and scrolls its content. */
export const Paper = ({ children }: { children: ReactNode }) => (
  <div className="relative flex min-w-0 flex-1 flex-col overflow-auto rounded-xl bg-surface-raised shadow-paper">
    {children}
  </div>
)
