export { useI18n, useTranslate, type DatePreferences, type I18nContext } from './context'
export { prepareLanguage } from './prepare-language'
export { I18nProvider } from './provider'
export { knownText, labelOf } from './server-words'
