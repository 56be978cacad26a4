export { useI18n, useTranslate, type DatePreferences, type I18nContext } from './context'
export { I18nProvider, prepareLanguage } from './provider'
