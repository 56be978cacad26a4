import { isHostRefusal } from '../api'
import { apiErrorMessage } from '../errors'
import { useI18n } from '../i18n'
import { Notice } from '../kit'

/** Renders nothing without an error. */
export function FailureNotice({ error }: { error: unknown }) {
  const { t, has } = useI18n()
  if (!error) return null
  return (
    <Notice variant="danger" title={apiErrorMessage(error, t, has)}>
      {isHostRefusal(error) && <bdi lang="en">{error.message}</bdi>}
    </Notice>
  )
}
