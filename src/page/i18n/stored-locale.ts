import { isSupportedLocale, resolveLocale, type LanguageCode } from '@velto/i18n'

/** The pre-paint script reads this entry too. */
export const LOCALE_STORAGE_KEY = 'velto.locale'

export function readStoredLocale(): LanguageCode {
  try {
    const stored = localStorage.getItem(LOCALE_STORAGE_KEY)
    if (isSupportedLocale(stored)) return stored
  } catch {
    // Storage may be unavailable: fall back to the browser's languages.
  }
  return resolveLocale(navigator.languages ?? [navigator.language ?? 'en'])
}

export function storeLocale(code: string): void {
  try {
    localStorage.setItem(LOCALE_STORAGE_KEY, code)
  } catch {
    // Without storage the choice lasts until the page reloads.
  }
}
