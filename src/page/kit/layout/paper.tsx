import type { ReactNode } from 'react'

/** The raised surface that holds a screen, gives it its margins and scrolls it. */
export const Paper = ({ children }: { children: ReactNode }) => (
  <div className="@container flex min-w-0 flex-1 overflow-hidden rounded-xl bg-surface-raised shadow-paper">
    {/* Room for the scrollbar on both sides: a screen stands in the middle, also when it grows past the window. */}
    <div className="relative flex min-w-0 flex-1 flex-col overflow-auto [scrollbar-gutter:stable_both-edges]">
      {/* The margins hold that room, which is what the paper is wider than its content. */}
      <div className="flex flex-1 flex-col px-[calc(var(--page-padding)-(100cqw-100%)/2)] py-(--page-padding)">
        {children}
      </div>
    </div>
  </div>
)
