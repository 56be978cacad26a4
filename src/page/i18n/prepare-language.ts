import { loadCatalog, loadCatalogFile, setCatalogLoader } from '@velto/i18n'
import { ignoreFailure } from '../log'
import { readStoredLocale } from './stored-locale'

/** Says where catalogs come from, and loads that of the initial language. Call before an `I18nProvider` renders. */
export function prepareLanguage(): Promise<unknown> {
  setCatalogLoader(loadCatalogFile)
  return loadCatalog(readStoredLocale()).catch(ignoreFailure('loading the texts'))
}
