import { flattenCatalog, type CatalogLoader } from './catalogs'
import { isSupportedLocale, type LanguageCode } from './languages'

type Chunks = Record<LanguageCode, () => Promise<{ files: Record<string, object> }>>

/** The texts of this client's screens: one chunk per language, fetched when it is first needed. */
const CATALOG_FILES: Chunks = {
  en: () => import('./catalogs/en'),
  ar: () => import('./catalogs/ar'),
  fr: () => import('./catalogs/fr'),
  es: () => import('./catalogs/es'),
  de: () => import('./catalogs/de'),
  tr: () => import('./catalogs/tr'),
  ru: () => import('./catalogs/ru'),
}

/** The texts of the assistant and of the platform's other screens, which nothing waits for. */
const CARRIED_FILES: Chunks = {
  en: () => import('./catalogs/en/carried'),
  ar: () => import('./catalogs/ar/carried'),
  fr: () => import('./catalogs/fr/carried'),
  es: () => import('./catalogs/es/carried'),
  de: () => import('./catalogs/de/carried'),
  tr: () => import('./catalogs/tr/carried'),
  ru: () => import('./catalogs/ru/carried'),
}

const loaderOf =
  (chunks: Chunks): CatalogLoader =>
  async code => {
    if (!isSupportedLocale(code)) {
      console.warn(`No catalogue file for locale "${code}"; falling back to English.`)
      return {}
    }
    const { files } = await chunks[code]()
    return flattenCatalog(Object.assign({}, ...Object.values(files)))
  }

export const loadCatalogFile = loaderOf(CATALOG_FILES)

export const loadCarriedFile = loaderOf(CARRIED_FILES)
