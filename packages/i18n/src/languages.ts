/** The languages of the program, in the order in which a person chooses among them. */
export const LOCALES = [
  {
    code: 'en',
    nativeName: 'English',
    englishName: 'English',
    direction: 'ltr',
    intlLocale: 'en-US',
    flag: '🇬🇧',
    defaultCurrency: 'USD',
  },
  {
    code: 'ar',
    nativeName: 'العربية',
    englishName: 'Arabic',
    direction: 'rtl',
    intlLocale: 'ar',
    flag: '🇸🇦',
    defaultCurrency: 'AED',
  },
  {
    code: 'fr',
    nativeName: 'Français',
    englishName: 'French',
    direction: 'ltr',
    intlLocale: 'fr-FR',
    flag: '🇫🇷',
    defaultCurrency: 'EUR',
  },
  {
    code: 'es',
    nativeName: 'Español',
    englishName: 'Spanish',
    direction: 'ltr',
    intlLocale: 'es-ES',
    flag: '🇪🇸',
    defaultCurrency: 'EUR',
  },
  {
    code: 'de',
    nativeName: 'Deutsch',
    englishName: 'German',
    direction: 'ltr',
    intlLocale: 'de-DE',
    flag: '🇩🇪',
    defaultCurrency: 'EUR',
  },
  {
    code: 'tr',
    nativeName: 'Türkçe',
    englishName: 'Turkish',
    direction: 'ltr',
    intlLocale: 'tr-TR',
    flag: '🇹🇷',
    defaultCurrency: 'TRY',
  },
  {
    code: 'ru',
    nativeName: 'Русский',
    englishName: 'Russian',
    direction: 'ltr',
    intlLocale: 'ru-RU',
    flag: '🇷🇺',
    defaultCurrency: 'RUB',
  },
] as const satisfies readonly Language[]

export type Direction = 'ltr' | 'rtl'
export type LanguageCode = (typeof LOCALES)[number]['code']

export interface Language {
  code: string
  nativeName: string
  englishName: string
  direction: Direction
  intlLocale: string
  flag: string
  defaultCurrency: string
}

export const DEFAULT_LOCALE: LanguageCode = 'en'

export const getLanguage = (code: string): Language => LOCALES.find(row => row.code === code) ?? LOCALES[0]

export const isRtlLocale = (code: string): boolean => getLanguage(code).direction === 'rtl'

/** Validates a stored, negotiated or account language before it is used. */
export const isSupportedLocale = (value: unknown): value is LanguageCode => LOCALES.some(row => row.code === value)

export function resolveLocale(tags: readonly string[]): LanguageCode {
  for (const tag of tags) {
    const language = tag.split('-', 1)[0]?.toLowerCase()
    if (isSupportedLocale(language)) return language
  }
  return DEFAULT_LOCALE
}

/** 0 is Sunday. */
export function defaultWeekStart(code: string): number {
  if (code === 'en') return 0
  return code === 'ar' ? 6 : 1
}
