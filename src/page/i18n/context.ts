import type { DateDisplay, Direction, LanguageCode, MessageParams, Translator } from '@velto/i18n'
import { createContext, useContext } from 'react'

export interface DatePreferences extends DateDisplay {
  timeZone?: string | undefined
  /** 0 is Sunday. */
  weekStartsOn?: number | undefined
}

export interface I18nContext {
  t(key: string, params?: MessageParams): string
  /** Whether the language's own catalog holds the key. */
  has(key: string): boolean
  locale: LanguageCode
  direction: Direction
  isRtl: boolean
  setLocale(code: LanguageCode): void
  /** Applies the language of the user's account, once per sign-in. */
  adoptAccountLocale(userId: string | null, accountLocale?: string | null): void
  format: Pick<Translator, 'number' | 'money' | 'percent' | 'date' | 'dateTime' | 'time' | 'relative' | 'list'>
  /** Times are shown in the zone of the person's account, else in the device's. */
  dates: DatePreferences & { timeZone: string }
  intlLocale: string
  setDatePreferences(preferences: DatePreferences): void
  /** The catalogs of the current language have loaded. */
  ready: boolean
}

export const Context = createContext<I18nContext | null>(null)

export function useI18n(): I18nContext {
  const value = useContext(Context)
  if (!value) throw new Error('useI18n must be used inside <I18nProvider>.')
  return value
}

export const useTranslate = (): I18nContext['t'] => useI18n().t
