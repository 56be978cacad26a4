export { useI18n, useTranslate, type DatePreferences, type I18nContext } from './context'
export { labelOf } from './label-of'
export { prepareLanguage } from './prepare-language'
export { I18nProvider } from './provider'
