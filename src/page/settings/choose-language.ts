import type { LanguageCode } from '@velto/i18n'
import { useCallback } from 'react'
import { getClient } from '../api'
import { ignoreFailure } from '../log'
import { useSession } from '../session'
import { useI18n } from '../i18n/context'

/** A person's choice of language also goes to their account, so that other devices follow. */
export function useChooseLanguage(): (code: LanguageCode) => void {
  const { setLocale } = useI18n()
  const { supportSession, refresh } = useSession()
  return useCallback(
    (code: LanguageCode) => {
      setLocale(code)
      if (supportSession) return
      // The choice applies on this device even if saving it to the account fails.
      getClient().auth.updateMe({ locale: code }).then(refresh).catch(ignoreFailure('saving the language'))
    },
    [setLocale, supportSession, refresh],
  )
}
