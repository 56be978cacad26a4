import { DEFAULT_LOCALE, isSupportedLocale, type LanguageCode } from './languages'
import { createTranslator, type FlatCatalog, type Translator } from './translator'

const boot = (loading: string, close: string, actions: string): FlatCatalog => ({
  'states.loading': loading,
  'common.close': close,
  'common.actions': actions,
})

/** The texts that show before any catalog has loaded. */
export const BOOT_CATALOGS: Readonly<Record<LanguageCode, FlatCatalog>> = {
  en: boot('Loading…', 'Close', 'Actions'),
  ar: boot('جارٍ التحميل…', 'إغلاق', 'إجراءات'),
  fr: boot('Chargement…', 'Fermer', 'Actions'),
  es: boot('Cargando…', 'Cerrar', 'Acciones'),
  de: boot('Wird geladen…', 'Schließen', 'Aktionen'),
  tr: boot('Yükleniyor…', 'Kapat', 'İşlemler'),
  ru: boot('Загрузка…', 'Закрыть', 'Действия'),
}

export const bootTranslator = (code: string = DEFAULT_LOCALE): Translator =>
  createTranslator({
    locale: code,
    catalog: BOOT_CATALOGS[isSupportedLocale(code) ? code : DEFAULT_LOCALE],
    // Keys would flash by before the catalog arrives.
    onMissingKey: () => '',
  })
