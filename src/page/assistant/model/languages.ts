/*
 * Keys values by language; `perLanguage` takes them by position, so swapped translations of one
 * type still compile.
 */
import type { LanguageCode } from '@velto/i18n'

export type PerLanguage<T> = Readonly<Record<LanguageCode, T>>

export const perLanguage = <T>(en: T, ar: T, fr: T, es: T, de: T, tr: T, ru: T): PerLanguage<T> => ({
  en,
  ar,
  fr,
  es,
  de,
  tr,
  ru,
})
