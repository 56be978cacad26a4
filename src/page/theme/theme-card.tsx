import type { ReactNode } from 'react'
import { useTranslate } from '../i18n'
import { Card, joinClasses } from '../kit'
import { useSaveProfile } from '../session'
import { ACCENTS, APPEARANCE_OPTIONS, SURFACES, type Scheme } from './constants'
import { useTheme } from './provider'

/** The choice of looks and accent colour. It also goes to the account, so that other devices follow. */
export function ThemeCard() {
  const t = useTranslate()
  const { appearance, accent, scheme, setAppearance, setAccent } = useTheme()
  const save = useSaveProfile()
  const current = ACCENTS.find(({ key }) => key === accent) ?? ACCENTS[0]
  return (
    <Card className="flex max-w-160 flex-col gap-4">
      <div>
        <h2 className="text-lg tracking-(--tracking-tight)">{t('account.theme.title')}</h2>
        <p className="text-xs text-muted">{t('account.theme.note')}</p>
      </div>
      <Choices legend={t('account.theme.appearance')}>
        {APPEARANCE_OPTIONS.map(option => (
          <Choice
            key={option.appearance}
            group="velto-appearance"
            label={t(option.labelKey)}
            checked={option.appearance === appearance}
            onChoose={() => {
              setAppearance(option.appearance)
              save({ theme: option.appearance })
            }}
          >
            <Swatch scheme={option.appearance === 'system' ? scheme : option.appearance} accent={current} />
          </Choice>
        ))}
      </Choices>
      <Choices legend={t('account.theme.accentLabel')}>
        {ACCENTS.map(option => (
          <Choice
            key={option.key}
            group="velto-accent"
            label={t(option.labelKey)}
            checked={option.key === accent}
            onChoose={() => {
              setAccent(option.key)
              save({ themeAccent: option.key })
            }}
          >
            <Dot colour={option[scheme].accent} className="mx-1 size-5" />
          </Choice>
        ))}
      </Choices>
    </Card>
  )
}

const Choices = ({ legend, children }: { legend: string; children: ReactNode }) => (
  <fieldset className="min-w-0">
    <legend className="mb-2 text-sm font-medium">{legend}</legend>
    <div className="grid grid-cols-3 gap-2">{children}</div>
  </fieldset>
)

interface ChoiceProps {
  group: string
  label: string
  checked: boolean
  onChoose: () => void
  children: ReactNode
}

const Choice = ({ group, label, checked, onChoose, children }: ChoiceProps) => (
  <label
    className={joinClasses(
      'relative flex min-h-11 items-center gap-2.5 rounded-lg border px-2.5 py-1.75 font-medium transition-colors duration-(--duration-fast) has-focus-visible:shadow-focus',
      checked
        ? 'border-accent bg-surface-sunken inset-ring inset-ring-accent'
        : 'border-line-strong bg-surface-raised hover:bg-surface-sunken',
    )}
  >
    <input type="radio" name={group} checked={checked} onChange={onChoose} className="absolute inset-0 opacity-0" />
    {children}
    <span className="min-w-0 wrap-break-word">{label}</span>
  </label>
)

/** Shows the colours of a scheme that may not be the one in force, so they come from the table, not from the tokens. */
function Swatch({ scheme, accent }: { scheme: Scheme; accent: (typeof ACCENTS)[number] | undefined }) {
  const surfaces = SURFACES[scheme]
  return (
    <span
      aria-hidden="true"
      className="grid size-9 flex-none place-items-center rounded-md border border-line-strong forced-color-adjust-none"
      style={{ backgroundColor: surfaces.surface }}
    >
      <span
        className="grid size-6 place-items-center rounded-sm"
        style={{ backgroundColor: surfaces['surface-raised'] }}
      >
        <Dot colour={accent?.[scheme].accent} className="size-3" />
      </span>
    </span>
  )
}

const Dot = ({ colour, className }: { colour: string | undefined; className: string }) => (
  <span
    aria-hidden="true"
    className={joinClasses('flex-none rounded-full forced-color-adjust-none', className)}
    style={{ backgroundColor: colour }}
  />
)
