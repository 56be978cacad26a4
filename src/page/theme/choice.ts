import {
  DEFAULT_ACCENT,
  DEFAULT_APPEARANCE,
  isAccentKey,
  isAppearance,
  THEME_STORAGE_KEY,
  type AccentKey,
  type Appearance,
} from './constants'

export interface ThemeChoice {
  appearance: Appearance
  accent: AccentKey
}

/** Appearance and accent each fall back to their default if the stored value is invalid. */
export function readThemeChoice(): ThemeChoice {
  let stored: Partial<Record<keyof ThemeChoice, unknown>> | null = null
  try {
    stored = JSON.parse(localStorage.getItem(THEME_STORAGE_KEY) ?? 'null')
  } catch {
    // Storage is unavailable or the JSON is damaged: use the defaults.
  }
  return {
    appearance: isAppearance(stored?.appearance) ? stored.appearance : DEFAULT_APPEARANCE,
    accent: isAccentKey(stored?.accent) ? stored.accent : DEFAULT_ACCENT,
  }
}

export function storeThemeChoice({ appearance, accent }: ThemeChoice): void {
  try {
    localStorage.setItem(THEME_STORAGE_KEY, JSON.stringify({ appearance, accent }))
  } catch {
    // Without storage the choice lasts until the page reloads.
  }
}

/** The style sheet reads the two attributes; the colour scheme is for scroll bars and the platform's own controls. */
export function applyTheme({ appearance, accent }: ThemeChoice): void {
  const root = document.documentElement
  if (appearance === 'system') delete root.dataset.theme
  else root.dataset.theme = appearance
  root.dataset.accent = accent
  root.style.colorScheme = appearance === 'system' ? 'light dark' : appearance
}
