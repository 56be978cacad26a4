import { flattenCatalog, type CatalogLoader } from './catalogs'
import { isSupportedLocale } from './languages'

/** One chunk per language, fetched when it is first needed. */
const CATALOG_FILES = {
  en: () => import('./catalogs/en'),
  ar: () => import('./catalogs/ar'),
  fr: () => import('./catalogs/fr'),
  es: () => import('./catalogs/es'),
  de: () => import('./catalogs/de'),
  tr: () => import('./catalogs/tr'),
  ru: () => import('./catalogs/ru'),
}

export const loadCatalogFile: CatalogLoader = async code => {
  if (!isSupportedLocale(code)) {
    console.warn(`No catalogue file for locale "${code}"; falling back to English.`)
    return {}
  }
  const { files } = await CATALOG_FILES[code]()
  return flattenCatalog(Object.assign({}, ...Object.values(files)))
}
