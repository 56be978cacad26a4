import { Globe } from 'lucide-react'
import type { ReactNode } from 'react'
import { useI18n } from '../i18n'
import { LanguageSelect } from '../i18n/language-select'

interface SignInFrameProps {
  title: string
  hint?: string
  children: ReactNode
}

/** The page around each step of a sign-in: brand, title, card and language. */
export function SignInFrame({ title, hint, children }: SignInFrameProps) {
  const { t, setLocale } = useI18n()
  return (
    <main className="relative flex flex-1 justify-center overflow-auto bg-surface bg-(image:--ground-glow) p-6">
      <div className="my-auto flex w-90 flex-col items-center text-center">
        <img src="brand/velto-parlo.png" alt="" aria-hidden="true" className="size-14 rounded-2xl shadow-float" />
        <h1 className="mt-5 text-2xl font-semibold tracking-(--tracking-tight)">{title}</h1>
        {hint && <p className="mt-1 text-muted">{hint}</p>}
        <div className="mt-6 mb-4 flex w-full flex-col gap-4 rounded-2xl bg-surface-raised p-6 text-start shadow-float">
          {children}
        </div>
        <label className="inline-flex items-center gap-0.5 text-muted">
          <Globe aria-hidden="true" className="size-4" />
          <span className="sr-only">{t('common.language')}</span>
          <LanguageSelect
            size="sm"
            onChoose={setLocale}
            className="border-transparent border-b-transparent bg-transparent text-muted"
          />
        </label>
      </div>
    </main>
  )
}
