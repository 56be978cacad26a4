import { VeltoApiError } from '@velto/api-client/errors'
import { apiErrorMessage } from '../errors'
import { useI18n } from '../i18n'
import { Notice } from '../kit'

/** The host's own words for a request that it doesn't let through; trying again won't change them. */
const hostRefusalOf = (error: unknown): string | null =>
  error instanceof VeltoApiError && error.status === 0 && error.code === 'server_error' ? error.message : null

/** Renders nothing without an error. */
export function FailureNotice({ error }: { error: unknown }) {
  const { t, has } = useI18n()
  if (!error) return null
  const refusal = hostRefusalOf(error)
  return (
    <Notice variant="danger" title={apiErrorMessage(error, t, has)}>
      {refusal && <bdi lang="en">{refusal}</bdi>}
    </Notice>
  )
}
