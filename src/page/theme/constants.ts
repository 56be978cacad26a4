/** What a person can choose about the looks of the program, and the colours in which the choices are shown. */

export const APPEARANCES = ['system', 'light', 'dark'] as const
export type Appearance = (typeof APPEARANCES)[number]
export const DEFAULT_APPEARANCE: Appearance = 'system'

export const ACCENT_KEYS = ['blue', 'teal', 'violet'] as const
export type AccentKey = (typeof ACCENT_KEYS)[number]
export const DEFAULT_ACCENT: AccentKey = 'blue'

export type Scheme = 'light' | 'dark'

/** The pre-paint script reads this entry too. */
export const THEME_STORAGE_KEY = 'velto.theme'

export const isAppearance = (value: unknown): value is Appearance => APPEARANCES.some(known => known === value)

export const isAccentKey = (value: unknown): value is AccentKey => ACCENT_KEYS.some(known => known === value)

interface Accent extends Record<Scheme, { accent: string; accentHover: string }> {
  key: AccentKey
  labelKey: string
  emphasis: string
  emphasisHover: string
  emphasisActive: string
  emphasisText: string
}

export const ACCENTS: readonly Accent[] = [
  {
    key: 'blue',
    labelKey: 'account.theme.accent.blue',
    light: { accent: '#1158e0', accentHover: '#0e47b8' },
    dark: { accent: '#6a9af6', accentHover: '#92b5f7' },
    emphasis: '#1158e0',
    emphasisHover: '#0e47b8',
    emphasisActive: '#0d3b96',
    emphasisText: '#ffffff',
  },
  {
    key: 'teal',
    labelKey: 'account.theme.accent.teal',
    light: { accent: '#0e6b6b', accentHover: '#0d5050' },
    dark: { accent: '#2ddada', accentHover: '#57d8d8' },
    emphasis: '#0e6b6b',
    emphasisHover: '#0d5050',
    emphasisActive: '#0c3838',
    emphasisText: '#ffffff',
  },
  {
    key: 'violet',
    labelKey: 'account.theme.accent.violet',
    light: { accent: '#6d28d9', accentHover: '#5b21b6' },
    dark: { accent: '#a78bfa', accentHover: '#c4b5fd' },
    emphasis: '#7c3aed',
    emphasisHover: '#6d28d9',
    emphasisActive: '#5b21b6',
    emphasisText: '#ffffff',
  },
]

export const SURFACES: Readonly<Record<Scheme, Record<'surface' | 'surface-raised' | 'surface-sunken', string>>> = {
  light: { surface: '#edf1f9', 'surface-raised': '#ffffff', 'surface-sunken': '#f5f7fc' },
  dark: { surface: '#050d1e', 'surface-raised': '#0a1630', 'surface-sunken': '#030916' },
}

export const APPEARANCE_OPTIONS: readonly { appearance: Appearance; labelKey: string }[] = [
  { appearance: 'system', labelKey: 'account.theme.appearanceSystem' },
  { appearance: 'light', labelKey: 'account.theme.appearanceLight' },
  { appearance: 'dark', labelKey: 'account.theme.appearanceDark' },
]
