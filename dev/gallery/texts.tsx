import { type ReactNode } from 'react'
import { I18nProvider, prepareLanguage } from '../../src/page/i18n'
import { storeLocale } from '../../src/page/i18n/stored-locale'

storeLocale(document.documentElement.lang)
await prepareLanguage()

/** For sections whose components read the text catalogs. */
export const Texts = ({ children }: { children: ReactNode }) => <I18nProvider>{children}</I18nProvider>
