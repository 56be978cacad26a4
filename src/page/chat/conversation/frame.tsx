import { ArrowLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { useTranslate } from '../../i18n'
import { Button, type ButtonProps } from '../../kit'

// What stands above and below the messages of any conversation, a team's or an outside one.

export const HEAD = 'flex h-14 shrink-0 items-center gap-0.5 border-b border-line ps-5 pe-3'

export const HeadTitle = ({ name, line }: { name: string; line: string }) => (
  <div className="ms-2.5 me-3 flex min-w-0 flex-1 flex-col items-start">
    <h2 dir="auto" className="max-w-full truncate leading-(--leading-sm) font-semibold">
      {name}
    </h2>
    {line && (
      <p dir="auto" title={line} className="max-w-full truncate text-xs text-muted">
        {line}
      </p>
    )}
  </div>
)

export const BackButton = (props: Pick<ButtonProps, 'onClick' | 'className' | 'children'>) => (
  <Button
    variant="ghost"
    size="sm"
    leadingIcon={<ArrowLeft aria-hidden="true" className="rtl:-scale-x-100" />}
    {...props}
  />
)

/** Shown only where the list and the conversation don't fit side by side. */
export function BackToList({ onClick }: { onClick: () => void }) {
  const t = useTranslate()
  return (
    <BackButton onClick={onClick} className="-ms-2 me-1 sm:hidden">
      {t('meetings.chat.backToList')}
    </BackButton>
  )
}

/** Says why there is no composer. */
export const FootNote = ({ children }: { children: ReactNode }) => (
  <p className="border-t border-line px-5 py-3 text-center text-sm text-muted">{children}</p>
)
