import type { ReactNode } from 'react'

/** The raised surface that holds a screen and scrolls its content. */
export const Paper = ({ children }: { children: ReactNode }) => (
  // The scrollbar keeps its place, so that a screen doesn't jump when its content grows past the window.
  <div className="relative flex min-w-0 flex-1 flex-col overflow-auto rounded-xl bg-surface-raised shadow-paper [scrollbar-gutter:stable]">
    {children}
  </div>
)
