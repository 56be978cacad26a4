import {
  createContext,
  useCallback,
  useContext,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type ReactNode,
} from 'react'
import { useMediaQuery } from '../kit'
import { applyTheme, readThemeChoice, storeThemeChoice } from './choice'
import { isAccentKey, isAppearance, type AccentKey, type Appearance, type Scheme } from './constants'

export interface ThemeContext {
  appearance: Appearance
  accent: AccentKey
  /** The scheme in effect: the chosen appearance, or the device's when that is "system". */
  scheme: Scheme
  setAppearance(appearance: Appearance): void
  setAccent(accent: AccentKey): void
  /** Applies the theme of the user's account, once per sign-in. */
  adoptAccountTheme(userId: string | null, user?: AccountTheme | null): void
}

interface AccountTheme {
  theme?: unknown
  themeAccent?: unknown
}

const Context = createContext<ThemeContext | null>(null)

export function useTheme(): ThemeContext {
  const value = useContext(Context)
  if (!value) throw new Error('useTheme must be used inside <ThemeProvider>.')
  return value
}

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [choice, setChoice] = useState(readThemeChoice)
  const deviceIsDark = useMediaQuery('(prefers-color-scheme: dark)')
  const adoptedUser = useRef<string | null>(null)

  useLayoutEffect(() => {
    applyTheme(choice)
    storeThemeChoice(choice)
  }, [choice])

  const setAppearance = useCallback((appearance: Appearance) => setChoice(held => ({ ...held, appearance })), [])
  const setAccent = useCallback((accent: AccentKey) => setChoice(held => ({ ...held, accent })), [])

  const adoptAccountTheme = useCallback((userId: string | null, user?: AccountTheme | null) => {
    if (userId === adoptedUser.current) return
    adoptedUser.current = userId
    if (userId === null) return
    setChoice(held => ({
      appearance: isAppearance(user?.theme) ? user.theme : held.appearance,
      accent: isAccentKey(user?.themeAccent) ? user.themeAccent : held.accent,
    }))
  }, [])

  const { appearance, accent } = choice
  const device = deviceIsDark ? 'dark' : 'light'
  const scheme = appearance === 'system' ? device : appearance
  const value = useMemo(
    () => ({ appearance, accent, scheme, setAppearance, setAccent, adoptAccountTheme }),
    [appearance, accent, scheme, setAppearance, setAccent, adoptAccountTheme],
  )
  return <Context value={value}>{children}</Context>
}
