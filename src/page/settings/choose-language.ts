import type { LanguageCode } from '@velto/i18n'
import { useI18n } from '../i18n'
import { useSaveProfile } from '../session'

/** A person's choice of language also goes to their account, so that other devices follow. */
export function useChooseLanguage(): (code: LanguageCode) => void {
  const { setLocale } = useI18n()
  const save = useSaveProfile()
  return code => {
    setLocale(code)
    save({ locale: code })
  }
}
